import { FilterGroup, HotelConditionEntity, HotelConditionModel, HotelQueryModel } from '../hotel-query.models';

const HOT_BRANDS = 8;

const BRAND_CLASSES = [
  { tag: 'Economy', label: '经济（可多选）', most: 20 },
  { tag: 'Comfort', label: '舒适（可多选）', most: 10 },
  { tag: 'High', label: '高端（可多选）', most: 10 },
  { tag: 'Luxury', label: '豪华（可多选）', most: 10 },
];

const AMENITY_TABS = [
  { tag: 'Theme', label: '主题', heading: '主题类型' },
  { tag: 'Service', label: '服务', heading: '服务类型' },
  { tag: 'Facility', label: '设施', heading: '设施服务' },
] as const;

const tagged = (records: HotelConditionEntity[], tag: string) => records.filter(({ Tag }) => Tag === tag);

// Copies: the filters are kept for the next search, but the choices must not be.
const group = (label: string, records: HotelConditionEntity[]) => ({
  label,
  isMulti: true,
  items: records.map((record) => ({ ...record, IsSelected: false })),
});

export function filterTabs({ Brands, Amenities }: HotelConditionModel): FilterGroup[] {
  if (!Brands) return [];
  const classes = BRAND_CLASSES.map(({ tag, label, most }) => group(label, tagged(Brands, tag).slice(0, most)));
  const hot = group('热门品牌（可多选）', Brands.slice(0, HOT_BRANDS));
  const amenityTabs = Amenities
    ? AMENITY_TABS.map(({ tag, label, heading }) => ({ tag, label, items: [group(heading, tagged(Amenities, tag))] }))
    : [];
  return [{ tag: 'Brand', label: '品牌', active: true, items: [hot, ...classes] }, ...amenityTabs];
}

export const chosenRecords = (groups: FilterGroup['items']) =>
  groups.flatMap(({ items }) => items.filter((record) => record.IsSelected));

export function amenityFields(
  tabs: FilterGroup[],
): Pick<HotelQueryModel, 'Brands' | 'Themes' | 'Services' | 'Facilities'> {
  const idsOf = (tag: FilterGroup['tag']) => {
    const chosen = chosenRecords(tabs.find((tab) => tab.tag === tag)?.items ?? []);
    return chosen.length ? chosen.map(({ Id }) => Id) : null;
  };
  return { Brands: idsOf('Brand'), Themes: idsOf('Theme'), Services: idsOf('Service'), Facilities: idsOf('Facility') };
}
