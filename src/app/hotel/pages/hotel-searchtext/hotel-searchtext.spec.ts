import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { page } from 'vitest/browser';
import { BackButtonComponent } from '@app/shared/components/back-button/back-button.component';
import { fakeApi } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { render } from '@testing/render';
import { HotelService } from '../../hotel.service';
import { HotelSearchTextPage } from './hotel-searchtext.page';

const LIST = 'TmcApiHotelUrl-Home-List';
const around = { Lat: '31.2', Lng: '121.5' };

it.each([
  ['钟楼', '钟楼 地标', { SearchKey: '钟楼', ...around }],
  ['钟楼', '确定', { SearchKey: '钟楼', ...around }],
  ['钟', '确定', { SearchKey: '钟' }],
])('replaces a search near the user with the text "%s" after a tap on "%s"', async (kw, tap, asked) => {
  logInAs();
  const api = fakeApi({
    'TmcApiHotelUrl-Home-SearchHotel': () => [{ Text: '钟楼', Value: '', IsAddress: true, ...around }],
    [LIST]: () => ({}),
  });
  const service = TestBed.inject(HotelService);
  service.changeSearch({ myPosition: { Lat: '39.9', Lng: '116.4', Text: '长安街' } });
  await TestBed.inject(Router).navigateByUrl(`/hotel-searchtext?kw=${kw}`);
  const back = vi.spyOn(BackButtonComponent.prototype, 'popToPrePage').mockResolvedValue();
  render(HotelSearchTextPage);
  await expect.element(page.getByText('地标')).toBeVisible();
  await page.getByRole('button', { name: tap }).click();
  await vi.waitFor(() => expect(back).toHaveBeenCalledOnce());
  await firstValueFrom(service.getHotelList({}));
  const { SearchKey, Lat, Lng } = api.sent(LIST)[0];
  expect({ SearchKey, Lat, Lng }).toEqual({ Lat: undefined, Lng: undefined, ...asked });
});
