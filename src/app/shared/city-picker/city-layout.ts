import { withoutApostrophes } from '../search/keyword';
import { CityEntry, CityRow, LetterGroup } from './city-picker.models';

const COLUMNS = 3;
/** Domestic places with names of this length or more get a wide cell. */
export const WIDE_AT_HOME = 12;

const MATCHED = [
  'Code',
  'Name',
  'Nickname',
  'CityName',
  'Pinyin',
  'AirportCityCode',
  'Initial',
  'FirstLetter',
  'EnglishName',
] as const;

/** All texts by which a place can be found, in lower case. */
export const matchStr = (place: Partial<Record<(typeof MATCHED)[number], string>>) =>
  withoutApostrophes(
    MATCHED.map((field) => place[field])
      .filter(Boolean)
      .join(','),
  ).toLowerCase();

const hasWide = (cells: CityEntry<unknown>[]) => cells.some((cell) => cell.isWide);

export function gridRows<City>(cells: readonly CityEntry<City>[]): CityRow<City>[] {
  const rows: CityEntry<City>[][] = [];
  for (const cell of cells) {
    const row = rows.at(-1);
    if (row && row.length < (hasWide([...row, cell]) ? COLUMNS - 1 : COLUMNS)) row.push(cell);
    else rows.push([cell]);
  }
  return rows.map((row) => ({ cells: row, columns: row === rows.at(-1) && !hasWide(row) ? COLUMNS : row.length }));
}

export const gridOf = <City extends { Name: string }>(
  places: readonly City[],
  wideFrom: number,
  labelOf: (place: City) => string,
) =>
  gridRows(
    places
      .filter(({ Name }) => Name)
      .map((city) => ({ city, label: labelOf(city), isWide: city.Name.length >= wideFrom })),
  );

/** Keeps the order within a letter. If places of a letter have the same code, only the first one stays. */
export function letterGroups<City extends { Code: string; FirstLetter?: string }>(
  entries: readonly CityEntry<City>[],
): LetterGroup<City>[] {
  const groups = new Map<string, Map<string, CityEntry<City>>>();
  for (const entry of entries) {
    const { Code, FirstLetter = '' } = entry.city;
    const group = groups.get(FirstLetter) ?? new Map<string, CityEntry<City>>();
    if (!group.has(Code)) groups.set(FirstLetter, group.set(Code, entry));
  }
  return [...groups.keys()].sort().map((letter) => ({ letter, entries: [...(groups.get(letter)?.values() ?? [])] }));
}
