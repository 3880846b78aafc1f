import { OpenCall } from '../protocol';
import { translate } from '../world/translation';

export interface PageQuery {
  PageIndex?: number;
  PageSize?: number;
  pageSize?: number;
}

export function pageOf<T>(list: T[], { PageIndex = 0, PageSize, pageSize }: PageQuery): T[] {
  const size = PageSize ?? pageSize ?? 20;
  return list.slice(PageIndex * size, (PageIndex + 1) * size);
}

/** The entries with the keyword in one of their texts, as English pages show them too; all for a blank keyword. */
export function matching<T>(list: T[], keyword: string | undefined, textsOf: (entry: T) => string[]): T[] {
  const word = keyword?.trim().toLowerCase() ?? '';
  const isIn = (text: string) => text.toLowerCase().includes(word);
  const isLatin = /[a-z]/.test(word);
  return list.filter((entry) => textsOf(entry).some((text) => isIn(text) || (isLatin && isIn(translate(text)))));
}

/** The address of a page of this server, with the language: the app adds that only to some of the pages that it opens. */
export function addressOf(path: string, { origin, fields }: Pick<OpenCall, 'origin' | 'fields'>): string {
  const address = new URL(path, origin);
  if (fields['Language'] === 'en') address.searchParams.set('lang', 'en');
  return address.href;
}

/** In sample records, the addresses of this server's pages are only paths. */
export const withAddress = <T extends { Url: string }>(record: T, call: OpenCall): T =>
  record.Url.startsWith('/') ? { ...record, Url: addressOf(record.Url, call) } : record;
