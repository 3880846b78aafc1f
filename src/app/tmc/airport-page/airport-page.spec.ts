import { Type } from '@angular/core';
import { page } from 'vitest/browser';
import { SelectFlightCityPage } from '@app/flight/pages/select-flight-city/select-flight-city.page';
import { SelectInternationalFlightCityPage } from '@app/international-flight/pages/select-international-flight-city/select-international-flight-city.page';
import { fakeApi } from '@testing/fake-api';
import { places } from '@testing/flights';
import { render } from '@testing/render';

it.each<[string, Type<unknown>]>([
  ['domestic flights', SelectFlightCityPage],
  ['flights abroad', SelectInternationalFlightCityPage],
])(
  'the city page of %s shows what was asked for last: a name, the hot cities or those chosen before',
  async (_, Page) => {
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
  },
);
