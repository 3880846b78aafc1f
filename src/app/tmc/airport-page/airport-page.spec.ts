import { Type } from '@angular/core';
import { page } from 'vitest/browser';
import { SelectFlightCityPage } from '@app/flight/pages/select-flight-city/select-flight-city.page';
import { SelectInternationalFlightCityPage } from '@app/international-flight/pages/select-international-flight-city/select-international-flight-city.page';
import { fakeApi, later } from '@testing/fake-api';
import { places } from '@testing/flights';
import { render } from '@testing/render';

it.each<[string, Type<unknown>]>([
  ['domestic flights', SelectFlightCityPage],
  ['international flights', SelectInternationalFlightCityPage],
])('the city page for %s shows the latest choice: search results, hot cities or the history', async (_, Page) => {
  const { beijing, shanghai } = places;
  fakeApi({
    'ApiHomeUrl-Resource-Airport': () => ({ Trafficlines: [shanghai, { ...beijing, IsHot: true }] }),
    'ApiHomeUrl-Resource-InternationalAirport': () => ({
      Trafficlines: [{ Id: '9', Code: 'ICN', Name: '首尔', Nickname: '首尔' }],
    }),
  });
  const { element } = render(Page);
  const shows = (...names: string[]) =>
    expect.poll(() => [...element.querySelectorAll('.ui-picks span')].map((one) => one.textContent)).toEqual(names);
  const search = (name: string) => page.getByPlaceholder('城市名称').fill(name);
  const buttons = () => [...element.querySelectorAll<HTMLElement>('ion-fab-button, .ui-picks button')];
  const tap = (name: string) =>
    buttons()
      .find(({ textContent }) => textContent.includes(name))
      ?.click();

  await search('上海');
  await shows('上海');
  tap('热门');
  await shows('北京');
  await search('上');
  await shows('上海');
  tap('上海');
  tap('热门');
  await shows('北京');
  tap('历史');
  await shows('上海');
});

describe('without a response from the server', () => {
  it('a pull to refresh does not block a later search', async () => {
    const answers = [{ Trafficlines: [places.shanghai, places.beijing] }];
    fakeApi({ 'ApiHomeUrl-Resource-Airport': () => answers.pop() ?? later().promise });
    const { component } = render(SelectFlightCityPage);
    await expect.poll(() => component.textSearchResults.items.length).toBe(2);
    const pull = component.doRefresh(true);
    await component.onSearchByKeywords('上海');
    await pull;
    expect(component.textSearchResults.items.length).toBe(1);
  });

  it('a replaced search does not hide the loading indicator of the newer one', async () => {
    fakeApi({ 'ApiHomeUrl-Resource-Airport': () => later().promise });
    const { component } = render(SelectFlightCityPage);
    const former = component.onSearchByKeywords('上');
    void component.onSearchByKeywords('上海');
    await former;
    expect(component.isSearching).toBe(true);
  });
});
