import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { Overlays } from '@app/core/overlay/overlays';
import { fakeApi } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { inApp } from '@testing/render';
import { HotelService } from '../../hotel.service';
import { SearchCityDfComponent } from './search-city-df.component';

const city = (Code: string, Name: string, Pinyin: string) => ({ Code, CityCode: Code, Name, CityName: Name, Pinyin });

function openSearch() {
  logInAs();
  fakeApi({
    'ApiHomeUrl-Resource-DomesticHotelCity': () => ({
      Trafficlines: [city('1101', '北京', 'beijing'), city('3101', '上海', 'shanghai')],
    }),
    'TmcApiHotelUrl-Condition-Gets': () => ({}),
  });
  return inApp(() => TestBed.inject(Overlays).openModal(SearchCityDfComponent));
}

const destination = () => TestBed.inject(HotelService).getSearchHotelModel().destinationCity;

describe('SearchCityDfComponent', () => {
  it('finds a city in either case, makes it the destination and closes with it', async () => {
    const result = openSearch();
    await expect.element(page.getByText('北京')).toBeVisible();
    await page.getByRole('searchbox').fill('SHANG');
    await expect.element(page.getByText('北京')).not.toBeInTheDocument();
    await page.getByText('上海').click();
    expect([await result, destination()]).toMatchObject([{ Code: '3101' }, { Code: '3101' }]);
  });

  it('closes with nothing when it is cancelled', async () => {
    const result = openSearch();
    await page.getByText('取消').click();
    expect([await result, destination()?.Code]).toEqual([undefined, '1101']);
  });
});
