import { HashLocationStrategy, LocationStrategy, PlatformLocation } from '@angular/common';
import { MockPlatformLocation } from '@angular/common/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { Refusals } from '@app/booking/flow/offer-age';
import { PageHistory } from '@app/core/routing/page-history';
import { InternationalHotelService } from '@app/international-hotel/international-hotel.service';
import { InternationalHotelBookinfosPage } from '@app/international-hotel/pages/international-hotel-bookinfos/international-hotel-bookinfos.page';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { render, settle } from '@testing/render';
import { HotelService } from '../hotel.service';
import { HotelRoomBookedInfosPage } from '../pages/hotel-room-bookedinfos/hotel-room-bookedinfos.page';
import { RoomReviewBase } from './room-review.base';

it.each([
  ['/hotel-detail_en?hotelId=7', 1],
  ['/search-hotel', 0],
])('after a refused booking, the chosen rooms opened from %s go back %d pages', (beneath, steps) => {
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

it.each([
  ['for domestic hotels', HotelRoomBookedInfosPage, () => TestBed.inject(HotelService)],
  ['for international hotels', InternationalHotelBookinfosPage, () => TestBed.inject(InternationalHotelService)],
])(
  '%s, the room of a colleague is removed only after a confirmation, and the colleague stays in the list',
  async (_, Page, getService) => {
    logInAs();
    fakeDialogs(false, true);
    const service = getService();
    const room = { id: 'room', hotelEntity: { Name: '云栖' }, hotelRoom: {}, roomPlan: {} };
    ['林', '周'].forEach((Name) => service.addBookInfo({ credential: { Name }, bookInfo: { ...room } }));
    const { element } = render<RoomReviewBase>(Page);
    const names = () =>
      [...element.querySelectorAll('app-chosen-room h2')].map(({ textContent }) => textContent?.trim());
    const remove = () => element.querySelectorAll<HTMLElement>('app-chosen-room .head ion-button')[1].click();
    await vi.waitUntil(() => names().length === 2);
    remove();
    await settle();
    expect(names()).toEqual(['林', '周']);
    remove();
    await expect.poll(names).toEqual(['林']);
    expect(service.getBookInfos()).toMatchObject([{ bookInfo: room }, { credential: { Name: '周' } }]);
  },
);
