import { places } from '@testing/flights';
import { matchingCities } from './city-matching';

it.each([
  [' SHA ', ['SHA']],
  ['ang', []],
  ['angh', ['SHA']],
  ["Shang'hai", ['SHA']],
  ['Beijing Capital', ['PEK']],
  ['北京南苑', ['BJS', 'PEK']],
  ['上海市。 ', ['SHA']],
  ['', ['BJS', 'PEK', 'SHA']],
])('finds the cities that match "%s": %j', (keyword, codes) => {
  const capital = { ...places.capital, EnglishName: 'Beijing Capital Airport' };
  const cities = [places.beijing, capital, { ...places.shanghai, Pinyin: 'Shanghai' }];
  expect(matchingCities(cities, keyword).map(({ Code }) => Code)).toEqual(codes);
});
