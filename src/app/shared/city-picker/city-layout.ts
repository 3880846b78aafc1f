import { CityEntry, CityRow, LetterGroup } from './city-picker.models';

const COLUMNS = 3;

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

/** Keeps the order within a letter, and there only the first place of each code. */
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
