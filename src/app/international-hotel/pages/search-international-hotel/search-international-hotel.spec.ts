import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Overlays } from '@app/core/overlay/overlays';
import { logInAs } from '@testing/fakes';
import { InternationalHotelService } from '../../international-hotel.service';
import { SearchInternationalHotelPage } from './search-international-hotel.page';

it.each([
  [14, '2099-05-15', '/international-hotel-list', 0],
  [15, '2099-05-16', '/', 1],
])('an international search for %i nights, until %s, opens %s', async (_, checkOutDate, address, notices) => {
  logInAs();
  const notice = vi.spyOn(TestBed.inject(Overlays), 'openPopover').mockResolvedValue(undefined);
  TestBed.inject(InternationalHotelService).changeSearch({ checkInDate: '2099-05-01', checkOutDate });
  await TestBed.runInInjectionContext(() => new SearchInternationalHotelPage()).onSearchHotel();
  expect([TestBed.inject(Router).url, notice.mock.calls.length]).toEqual([address, notices]);
});
