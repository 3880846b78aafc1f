import { HotelDetailEntity, HotelEntity } from '../hotel.models';

const LONG_DESCRIPTION = 16;

export interface InfoPart {
  /** Without its markup. */
  text: string;
  /** The original text, if it contains markup. */
  html?: string;
}

/** One row of the information about a hotel. */
export interface InfoRow {
  Tag?: string;
  Name?: string;
  parts: InfoPart[];
  /** Stands under its name, not beside it. */
  isLong: boolean;
}

/** The hotel's name for display. For requests, and for comparisons with their responses, use `Name`. */
export const nameOnPages = (hotel?: HotelEntity) => hotel?.EnName || hotel?.Name;

const isHtmlDescription = (text: string) => /<[^>]+>/.test(text);

// `DOMParser` loads no resources and runs no scripts.
const withoutMarkup = (html: string) => new DOMParser().parseFromString(html, 'text/html').body.textContent ?? '';

function rowOf({ Tag, Name }: HotelDetailEntity, texts: string[]): InfoRow {
  const parts = texts.map((text) => (isHtmlDescription(text) ? { text: withoutMarkup(text), html: text } : { text }));
  const isLongDescription = Tag === 'Description' && (texts.length > 1 || texts[0].length >= LONG_DESCRIPTION);
  return { Tag, Name, parts, isLong: Tag === 'IntroEditor' || Tag === 'Traffic' || isLongDescription };
}

/** One row for each entry with a description. */
export function plainInfoRows(details: readonly HotelDetailEntity[] = []): InfoRow[] {
  return details.flatMap((entry) => (entry.Description ? rowOf(entry, [String(entry.Description)]) : []));
}

/** Grouped by tag, in the order of their first entries. */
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
