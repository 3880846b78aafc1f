import { describe, expect, it } from 'vitest';
import { GeoEntity, HotelConditionModel, LocationGroup } from '../hotel-query.models';
import { amenityFields, filterTabs } from './amenity-filter';
import { chooseLocation, locationFields, locationTabs } from './location-filter';
import { afterTap, choose, levelGroup, priceGroup, starPriceFields, withCustomRange } from './star-price';

describe('stars and prices', () => {
  it.each<[string[], number, number, object]>([
    [[], 0, 1000, {}],
    [['cheap'], 0, 1000, { BeginPrice: '0', EndPrice: '150' }],
    [['cheap', 'dear'], 0, 1000, { BeginPrice: '600', EndPrice: '10000000' }],
    [['cheap', 'cheap'], 0, 1000, {}],
    [['cheap'], 200, 500, { BeginPrice: '200', EndPrice: '500' }],
    [[], 300, 1000, { BeginPrice: '300', EndPrice: '10000000' }],
    [['three', 'one', 'two', 'two'], 0, 1000, { Stars: ['1', '3'] }],
  ])('taps on %j and a range from %i to %i request %j', (taps, lower, upper, fields) => {
    const groups = [
      levelGroup('stars', '', ['one', 'two', 'three']),
      priceGroup('', [
        ['cheap', 0, 150],
        ['dear', 600, Infinity],
      ]),
    ];
    for (const label of taps) {
      for (const group of groups) {
        const item = group.items.find((one) => one.label === label);
        if (item) choose(group, afterTap(group, item));
      }
    }
    const asked = starPriceFields(withCustomRange(groups, { lower, upper }));
    expect(asked).toEqual({ Stars: null, Categories: null, ...fields });
  });
});

describe('brands and amenities', () => {
  const Brands = Array.from({ length: 30 }, (_, at) => ({ Id: `b${at}`, Tag: 'Economy' }));
  const Amenities = [{ Id: 'spa', Tag: 'Theme' }];

  it.each<[HotelConditionModel, number[][]]>([
    [{ Amenities }, []],
    [{ Brands }, [[8, 20, 0, 0, 0]]],
    [{ Brands, Amenities }, [[8, 20, 0, 0, 0], [1], [0], [0]]],
  ])('shows only the tabs that the city has data for (%#)', (conditions, sizes) => {
    expect(filterTabs(conditions).map((tab) => tab.items.map(({ items }) => items.length))).toEqual(sizes);
  });

  it('requests the selected values without changing the conditions', () => {
    const tabs = filterTabs({ Brands, Amenities });
    tabs[1].items[0].items[0].IsSelected = true;
    expect(amenityFields(tabs)).toEqual({ Brands: null, Themes: ['spa'], Services: null, Facilities: null });
    expect(Amenities).toEqual([{ Id: 'spa', Tag: 'Theme' }]);
  });
});

describe('places', () => {
  const station = (Id: string, SubName?: string) => ({ Id, Tag: 'Metro', Variables: JSON.stringify({ SubName }) });
  const Geos: GeoEntity[] = [
    { Id: 'ours', Tag: 'Company', Number: 1 },
    { Id: 'theirs', Tag: 'Company', Number: '2' },
    { Id: 'group', Tag: 'Group', Number: '2' },
    { Id: 'airport', Tag: 'Airport' },
    { Id: 'east', Tag: 'District' },
    ...[station('a1', 'A'), station('b1', 'B'), station('a2', 'A'), station('lineless')],
  ];
  const entries = (tabs: LocationGroup[]) =>
    tabs.flatMap(({ items }) => items.flatMap((it) => [it, ...(it.items ?? [])]));

  it.each([
    [{ Id: '1' }, 'A a1 a2 B b1 east'],
    [{ Id: '1', GroupCompany: { Id: '2' } }, 'A a1 a2 B b1 east ours group'],
  ])('offers the company %j the places %s', (company, offered) => {
    const tabs = locationTabs({ Geos, Tmc: company as HotelConditionModel['Tmc'] });
    expect(entries(tabs).map(({ id }) => id)).toEqual(offered.split(' '));
  });

  it.each([
    [['B', 'b1'], ['b1']],
    [['a2', 'B'], []],
    [['a2', 'east', 'east'], ['east']],
    [['east', 'a1'], ['a1']],
  ])('taps on %j request the places %j', (taps, ids) => {
    const tabs = locationTabs({ Geos });
    for (const id of taps) chooseLocation(tabs, entries(tabs).filter((entry) => entry.id === id)[0]);
    expect(locationFields(tabs)).toEqual({ Geos: ids, searchGeoId: ids[0] ?? '' });
    expect(tabs.filter((tab) => tab.hasFilterItem)).toHaveLength(ids.length);
  });
});
