import { HashLocationStrategy, LocationStrategy, PlatformLocation } from '@angular/common';
import { MockPlatformLocation } from '@angular/common/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { PageHistory } from '@app/core/routing/page-history';
import { Refusals } from '@app/order/booking/offer-age';
import { HotelRoomBookedInfosPage } from '../pages/hotel-room-bookedinfos/hotel-room-bookedinfos.page';

it.each([
  ['/hotel-detail_en?hotelId=7', 1],
  ['/search-hotel', 0],
])('after a refused form, the rooms chosen on %s give way to it: %d', (beneath, steps) => {
  TestBed.configureTestingModule({
    providers: [
      { provide: PlatformLocation, useClass: MockPlatformLocation },
      { provide: LocationStrategy, useClass: HashLocationStrategy },
    ],
  });
  const history = TestBed.inject(PageHistory);
  [beneath, '/hotel-room-bookedinfos'].forEach((path, place) => history.go(path, '', { ɵrouterPageId: place }));
  const pop = vi.spyOn(TestBed.inject(NavController), 'pop').mockResolvedValue(true);
  const rooms = TestBed.runInInjectionContext(() => new HotelRoomBookedInfosPage());
  TestBed.inject(Refusals).count++;
  rooms.ionViewDidEnter();
  expect(pop).toHaveBeenCalledTimes(steps);
});
