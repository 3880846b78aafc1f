/** A place with the texts that one part of the picker shows. */
export interface CityEntry<City> {
  city: City;
  label: string;
  /** Shown in grey after the label. */
  note?: string;
  /** The note is not translated: in English, both 苏州 and 宿州 are "Suzhou". */
  isNoteChinese?: boolean;
  /** In a grid, shares its row with one other cell at most. */
  isWide?: boolean;
}

export interface CityRow<City> {
  cells: CityEntry<City>[];
  columns: number;
}

export interface LetterGroup<City> {
  letter: string;
  entries: CityEntry<City>[];
}

export interface CityBlock<City> {
  heading: string;
  rows: CityRow<City>[];
}

export interface WorldArea<City> extends CityBlock<City> {
  name: string;
}

/** The places that a product offers in the picker. */
export interface CityCatalogue<City> {
  hot: CityBlock<City>;
  groups: LetterGroup<City>[];
  areas: WorldArea<City>[];
  /** The user can switch between domestic and foreign places. */
  hasSegments: boolean;
  /** Replaces the default placeholder, which mentions three-letter codes, if the places have no such codes. */
  placeholder?: string;
  historyRows(cities: readonly City[]): CityRow<City>[];
  search(keyword: string, isDomestic: boolean): CityEntry<City>[];
}

export interface CityPick<City> {
  isDomestic: boolean;
  city: City;
}

export interface CodedCity {
  Code: string;
}
