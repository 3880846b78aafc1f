import { TestBed } from '@angular/core/testing';
import { HotelDetour } from './hotel-detour';
import { HotelSearch } from './hotel-search';

const cityOf = (Code: string) => ({ Code, CityCode: Code, Name: Code, CityName: Code });

it.each([
  ['the city searched, after a hotel that led to another one', '', '3301'],
  ['a city that was picked between the two', '4401', '4401'],
  ['the city of the first hotel, if that was picked between the two', '3101', '3101'],
])('the way home from a hotel leads to %s', (_, picked, expected) => {
  const [detour, search] = [TestBed.inject(HotelDetour), TestBed.inject(HotelSearch)];
  search.setDestination(cityOf('3301'));
  detour.begin(cityOf('3101'));
  if (picked) search.setDestination(cityOf(picked));
  detour.begin(cityOf('4403'));
  detour.end();
  expect(search.getSearchHotelModel().destinationCity?.Code).toBe(expected);
  search.setDestination(cityOf('4403'));
  detour.end();
  expect(search.getSearchHotelModel().destinationCity?.Code).toBe('4403');
});
