import { places } from '@testing/flights';
import { matchingAirports } from './airport-matching';

it.each([
  [' bjs ', ['BJS', 'PEK']],
  ['PEK', ['PEK']],
  ['ang', []],
  ['pe', ['PEK']],
  ['SHANGHAI city', ['SHA']],
  ['Shang’hai', ['SHA']],
  ['', ['BJS', 'PEK', 'SHA']],
])('finds the airports that match "%s": %j', (keyword, codes) => {
  const cities = [places.beijing, places.capital, { ...places.shanghai, EnglishName: "Shang'hai City" }];
  expect(matchingAirports(cities, keyword).map(({ Code }) => Code)).toEqual(codes);
});
