import { HotelDetailEntity } from '@app/hotel/hotel.models';
import { groupsByTag } from '@app/hotel/rules/hotel-info';

const OVERVIEW_LENGTH = 42;
const LINE = "<span class='line'>|</span>";
const ARROW = "<span class='open-close-arrow'></span>";

/** Both texts are markup from outside. */
export interface OverviewRow extends HotelDetailEntity {
  OverviewDesc: string;
}

export function overviewOf(text: string): string {
  const element = /<\s*(\w+)\s*>.*?<\/\s*\1\s*>/i.exec(text);
  if (!element?.index && text.length <= OVERVIEW_LENGTH) return text;
  // An incomplete tag would hide the text after it.
  const start = text.slice(0, OVERVIEW_LENGTH).replace(/<[a-z/][^>]*$|<$/i, '');
  return `${start}...${ARROW}${element ? `</${element[1]}>` : ''}`;
}

/** One row for each tag with a description. */
export function overviewRows(details?: readonly HotelDetailEntity[]): OverviewRow[] {
  return groupsByTag(details).flatMap((group) => {
    const { Tag, Name } = group[0];
    const Description = group.flatMap((entry) => entry.Description || []).join(/facilit/i.test(Tag ?? '') ? LINE : ',');
    return Description ? { Tag, Name, Description, OverviewDesc: overviewOf(Description) } : [];
  });
}
