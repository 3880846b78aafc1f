import { HotelQueryModel, StarPriceGroup, StarPriceItem } from '../hotel-query.models';

/** The end of the price range control, which stands for "and more". */
export const RANGE_END = 1000;
const NO_UPPER_BOUND = '10000000';

export interface PriceRange {
  lower: number;
  upper: number;
}

export type PriceBand = [label: string, minPrice: number, maxPrice: number];

/** Stars or hotel types. Their values start at "1". */
export function levelGroup(tag: 'stars' | 'types', label: string, levels: string[]): StarPriceGroup {
  return { tag, label, items: levels.map((level, at) => ({ label: level, value: String(at + 1), isMulti: true })) };
}

export function priceGroup(label: string, bands: PriceBand[]): StarPriceGroup {
  const items = bands.map(([band, minPrice, maxPrice]) => ({ label: band, minPrice, maxPrice, isMulti: false }));
  return { tag: 'price', label, items };
}

const chosenItems = (group?: StarPriceGroup) => group?.items.filter((item) => item.isSelected) ?? [];

export function choose(group: StarPriceGroup, chosen: StarPriceItem[]): void {
  group.items.forEach((item) => (item.isSelected = chosen.includes(item)));
  group.hasItemSelected = chosen.length > 0;
}

/** The items that are selected after a tap on this item. */
export function afterTap(group: StarPriceGroup, item: StarPriceItem): StarPriceItem[] {
  const others = item.isMulti ? chosenItems(group).filter((other) => other !== item) : [];
  return item.isSelected ? others : [...others, item];
}

const customItem = (groups: StarPriceGroup[]) => groups.find(({ tag }) => tag === 'customeprice')?.items[0];

export function customRange(groups: StarPriceGroup[]): PriceRange {
  const { minPrice = 0, maxPrice = Infinity } = customItem(groups) ?? {};
  return { lower: minPrice, upper: Math.min(maxPrice, RANGE_END) };
}

/** Adds the custom group only if it limits the price. */
export function withCustomRange(groups: StarPriceGroup[], { lower, upper }: PriceRange): StarPriceGroup[] {
  const others = groups.filter(({ tag }) => tag !== 'customeprice');
  if (lower <= 0 && upper >= RANGE_END) return others;
  // Leave out an infinite upper bound: after a reload, it would be null.
  const item = { minPrice: lower, ...(upper < RANGE_END && { maxPrice: upper }) };
  return [...others, { tag: 'customeprice', hasItemSelected: true, items: [item] }];
}

/** The query fields of the panel. A custom range replaces a price band. */
export function starPriceFields(
  groups: StarPriceGroup[],
): Pick<HotelQueryModel, 'BeginPrice' | 'EndPrice' | 'Stars' | 'Categories'> {
  const chosen = (tag: StarPriceGroup['tag']) => chosenItems(groups.find((group) => group.tag === tag));
  const values = (items: StarPriceItem[]) => (items.length ? items.flatMap(({ value }) => value ?? []) : null);
  const price = customItem(groups) ?? chosen('price').at(0);
  return {
    BeginPrice: price && String(price.minPrice ?? 0),
    EndPrice: price && (Number.isFinite(price.maxPrice) ? String(price.maxPrice) : NO_UPPER_BOUND),
    Stars: values(chosen('stars')),
    Categories: values(chosen('types')),
  };
}
