import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { Overlays } from '@app/core/overlay/overlays';
import { StorageService } from '@app/core/storage/storage.service';
import { BackButtonComponent } from '@app/shared/components/back-button/back-button.component';
import { fakeApi } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { runInZone, render } from '@testing/render';
import { HotelService } from '../../hotel.service';
import { HotelCityPage } from './hotel-city.page';
import { SearchCityDfComponent } from './search-city-df.component';

const city = (Code: string, Name: string, Pinyin: string) => ({ Code, CityCode: Code, Name, CityName: Name, Pinyin });

function knowCities() {
  logInAs();
  fakeApi({
    'ApiHomeUrl-Resource-DomesticHotelCity': () => ({
      Trafficlines: [{ ...city('1101', '北京', 'beijing'), IsHot: true }, city('3101', '上海', 'shanghai')],
    }),
    'TmcApiHotelUrl-Condition-Gets': () => ({}),
  });
}

function openSearch() {
  knowCities();
  return runInZone(() => TestBed.inject(Overlays).openModal(SearchCityDfComponent));
}

const destination = () => TestBed.inject(HotelService).getSearchHotelModel().destinationCity;

describe('SearchCityDfComponent', () => {
  it('finds a city in upper or lower case, sets it as the destination and returns it', async () => {
    const result = openSearch();
    await expect.element(page.getByText('北京')).toBeVisible();
    await page.getByRole('searchbox').fill('SHANG');
    await expect.element(page.getByText('北京')).not.toBeInTheDocument();
    await page.getByText('上海').click();
    expect([await result, destination()]).toMatchObject([{ Code: '3101' }, { Code: '3101' }]);
  });

  it('returns nothing when it is cancelled', async () => {
    const result = openSearch();
    await page.getByText('取消').click();
    expect([await result, destination()?.Code]).toEqual([undefined, '1101']);
  });
});

it('the city page shows only the popular cities, or the history with the latest city first', async () => {
  knowCities();
  vi.spyOn(BackButtonComponent.prototype, 'popToPrePage').mockResolvedValue();
  await TestBed.inject(StorageService).set('history_hotel_cities', [city('4401', '广州', 'guangzhou')]);
  const names = ({ element }: { element: HTMLElement }) =>
    [...element.querySelectorAll('.ui-picks span')].map(({ textContent }) => textContent);
  const first = render(HotelCityPage);
  await expect.poll(() => names(first)).toHaveLength(2);
  first.element.querySelectorAll<HTMLElement>('ion-fab-button')[0].click();
  await expect.poll(() => names(first)).toEqual(['北京']);
  first.element.querySelector<HTMLElement>('.ui-picks button')?.click();
  await vi.waitFor(() => expect(BackButtonComponent.prototype.popToPrePage).toHaveBeenCalledOnce());

  const second = render(HotelCityPage);
  second.element.querySelectorAll<HTMLElement>('ion-fab-button')[1].click();
  await expect.poll(() => names(second)).toEqual(['北京', '广州']);
});
