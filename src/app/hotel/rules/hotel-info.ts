import { HotelDetailEntity, HotelEntity } from '../hotel.models';

const LONG_DESCRIPTION = 16;

export interface InfoPart {
  /** Without its markup. */
  text: string;
  /** As it came from outside, when it holds markup. */
  html?: string;
}

/** One row of what a hotel tells about itself. */
export interface InfoRow {
  Tag?: string;
  Name?: string;
  parts: InfoPart[];
  /** Stands under its name, not beside it. */
  isLong: boolean;
}

/** What pages call the hotel. Requests, and whatever is compared with their answers, take its `Name`. */
export const nameOnPages = (hotel?: HotelEntity) => hotel?.EnName || hotel?.Name;

const isHtmlDescription = (text: string) => /<[^>]+>/.test(text);

// A parsed document loads nothing and runs nothing.
const withoutMarkup = (html: string) => new DOMParser().parseFromString(html, 'text/html').body.textContent ?? '';

function rowOf({ Tag, Name }: HotelDetailEntity, texts: string[]): InfoRow {
  const parts = texts.map((text) => (isHtmlDescription(text) ? { text: withoutMarkup(text), html: text } : { text }));
  const isLongDescription = Tag === 'Description' && (texts.length > 1 || texts[0].length >= LONG_DESCRIPTION);
  return { Tag, Name, parts, isLong: Tag === 'IntroEditor' || Tag === 'Traffic' || isLongDescription };
}

/** One row for each entry that says something. */
export function plainInfoRows(details: readonly HotelDetailEntity[] = []): InfoRow[] {
  return details.flatMap((entry) => (entry.Description ? rowOf(entry, [String(entry.Description)]) : []));
}

/** In the order of their first entries. */
export function groupsByTag(details: readonly HotelDetailEntity[] = []): HotelDetailEntity[][] {
  return [...new Set(details.map(({ Tag }) => Tag))].map((tag) => details.filter(({ Tag }) => Tag === tag));
}

/** One row for each tag, with each of its texts once. */
export function groupedInfoRows(details: readonly HotelDetailEntity[] = []): InfoRow[] {
  return groupsByTag(details).flatMap((group) => {
    const texts = group.flatMap(({ Description }) => (Description ? String(Description) : []));
    const lowered = texts.map((text) => text.toLowerCase());
    const distinct = texts.filter((_, at) => lowered.indexOf(lowered[at]) === at);
    return distinct.length ? rowOf(group[0], distinct) : [];
  });
}
