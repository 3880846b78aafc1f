import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { CityHistory } from '@app/shared/city-picker/city-history';
import { gridRows } from '@app/shared/city-picker/city-layout';
import { logInAs } from '@testing/fakes';
import { places } from '@testing/flights';
import { runInZone } from '@testing/render';
import { airportCatalogue } from './city/airport-catalogue';
import { FlightCityOptions } from './city/flight-city.models';
import { FlightCityService } from './flight-city.service';

const hongqiao = { ...places.pudong, Id: 'hongqiao', Code: 'SHA', Name: '虹桥', Nickname: '虹桥' };
const domesticAirports = [
  { ...places.beijing, Pinyin: 'Beijing' },
  { ...places.shanghai, Pinyin: 'Shanghai', IsHot: true },
  hongqiao,
  { ...places.pudong, Name: '浦东', Nickname: '浦东' },
].map((place) => Object.freeze(place));

describe('the airports in the picker', () => {
  it.each([
    ['pvg', ['上海', '虹桥', '浦东']],
    ['bei', []],
    ['BEIJ', ['北京']],
    ['虹', ['虹桥']],
  ])('match the keyword "%s": %j', (keyword, names) => {
    const found = airportCatalogue({ domesticAirports }).search(keyword, true);
    expect(found.map(({ label }) => label)).toEqual(names);
  });

  it('exclude a hidden city but not the airport with the same code, and list extra popular airports last', () => {
    const options = { domesticAirports, isShowAirports: true, hideCityCodes: ['SHA'], extraHotAirports: ['PVG'] };
    const labels = (entries: { label: string }[]) => entries.map(({ label }) => label);
    expect(labels(airportCatalogue(options).groups.flatMap(({ entries }) => entries))).toEqual([
      '北京',
      '浦东',
      '虹桥',
    ]);
    expect(labels(airportCatalogue({ ...options, hideCityCodes: [] }).hot.rows[0].cells)).toEqual(['上海', '浦东']);
  });

  it('are found by the code of their city even if the city is hidden', () => {
    const capital = { ...places.capital, Name: '首都' };
    const options = { domesticAirports: [places.beijing, capital], isShowAirports: true, hideCityCodes: ['BJS'] };
    expect(airportCatalogue(options).search('bjs', true)).toMatchObject([{ label: '首都' }]);
  });

  it.each([
    ['.......', ['3/3', '3/3', '1/3']],
    ['..W..', ['2/2', '2/2', '1/3']],
    ['...W', ['3/3', '1/1']],
  ])('fill the grid for the cells %s as %j', (cells, rows) => {
    const grid = gridRows([...cells].map((label) => ({ city: label, label, isWide: label === 'W' })));
    expect(grid.map(({ cells, columns }) => `${cells.length}/${columns}`)).toEqual(rows);
  });

  it.each([
    ['ABA', 'BA'],
    ['ABCDEFGHIJKLM', 'MLKJIHGFEDCB'],
    ['ABCDEFGHIJKLC', 'CLKJIHGFEDBA'],
  ])('are saved after the choices %s as %s', (choices, remembered) => {
    for (const Code of choices) new CityHistory('key').add({ Code });
    expect(new CityHistory('key').histories.map(({ Code }) => Code)).toEqual([...remembered]);
  });
});

describe('FlightCityService', () => {
  const service = () => TestBed.inject(FlightCityService);
  const options = { pageClassName: 'test-picker', isShowPage: true, domesticAirports };

  async function open(more: FlightCityOptions = {}) {
    const answer = runInZone(() => service().onSelectCity({ ...options, ...more }));
    await expect.poll(() => service().isShowingPage).toBe(true);
    return { answer };
  }

  it.each<[string, () => unknown]>([
    ['the cancel button', () => page.getByText('取消').click()],
    ['its caller', () => service().onSelectCity({})],
    ['a newer request', open],
    ['a change of user', () => logInAs('2002')],
  ])('returns null when it is closed by %s', async (_, end) => {
    const { answer } = await open();
    await end();
    expect(await answer).toBeNull();
  });

  it('shows the airports when it opens again after an empty list', async () => {
    await open({ domesticAirports: [] });
    const { answer } = await open();
    await page.getByText('浦东').click();
    expect(await answer).toMatchObject({ isDomestic: true, city: { Code: 'PVG' } });
    expect(service().isShowingPage).toBe(false);
  });

  it('stays closed when it is closed while the airports load', async () => {
    const answer = service().onSelectCity(Promise.resolve(options));
    await service().onSelectCity({});
    expect(await answer).toBeNull();
  });
});
