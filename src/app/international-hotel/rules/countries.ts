import { CountryEntity } from '@app/tmc/models/place.models';

export type Nationality = CountryEntity & { PinYin?: string };

const plain = (text = '') => text.trim().toLowerCase();

/** "中国香港" also finds 中国. Codes are not searched in the keyword: "china" contains those of three other countries. */
export function filterCountries(countries: readonly Nationality[], keywords: string): Nationality[] {
  const keyword = plain(keywords);
  return countries.filter(({ Code, Name, PinYin, EnglishName }) => {
    const names = [Name, PinYin, EnglishName].map(plain).filter(Boolean);
    return plain(Code).includes(keyword) || names.some((name) => name.includes(keyword) || keyword.includes(name));
  });
}
