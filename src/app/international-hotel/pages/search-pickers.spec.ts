import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { page } from 'vitest/browser';
import { BackButtonComponent } from '@app/shared/components/back-button/back-button.component';
import { fakeApi } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { render } from '@testing/render';
import { InternationalHotelService } from '../international-hotel.service';
import { ComboSearchInterHotelPage } from './combo-search-inter-hotel/combo-search-inter-hotel.page';
import { SelectInterCityPage } from './select-inter-city/select-inter-city.page';
import { SelectNationalityPage } from './select-nationality/select-nationality.page';

const LIST = 'TmcApiInternationalHotelUrl-Home-List';

it.each<[string, Type<unknown>, object]>([
  ['巴黎', SelectInterCityPage, { CityCode: 'FR1' }],
  ['瑞士', SelectNationalityPage, { NationalityCode: 'CH' }],
  ['云栖', ComboSearchInterHotelPage, { SearchKey: '云栖', HotelId: '7' }],
])('a tap on %s in its picker searches for matching international hotels', async (name, Page, asked) => {
  logInAs();
  const api = fakeApi({
    'TmcApiInternationalHotelUrl-Trafficline-Search': () => [
      { Text: '伦敦', Value: 'GB1' },
      { Text: '巴黎', Value: 'FR1' },
    ],
    'TmcApiInternationalHotelUrl-Country-GetCoutries': () => [
      { Code: 'CN', Name: '中国' },
      { Code: 'CH', Name: '瑞士' },
    ],
    'TmcApiInternationalHotelUrl-Home-SearchHotel': () => [{ Text: '云栖', Value: '7' }],
    [LIST]: () => ({}),
  });
  const back = vi.spyOn(BackButtonComponent.prototype, 'popToPrePage').mockResolvedValue();
  render(Page);
  await page.getByRole('button', { name }).click();
  await vi.waitFor(() => expect(back).toHaveBeenCalledOnce());
  await firstValueFrom(TestBed.inject(InternationalHotelService).getHotelList(0));
  expect(api.sent(LIST)).toMatchObject([asked]);
});
