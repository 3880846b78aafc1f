export interface PageQuery {
  PageIndex?: number;
  PageSize?: number;
  pageSize?: number;
}

export function pageOf<T>(list: T[], { PageIndex = 0, PageSize, pageSize }: PageQuery): T[] {
  const size = PageSize ?? pageSize ?? 20;
  return list.slice(PageIndex * size, (PageIndex + 1) * size);
}

/** The entries with the keyword in one of their texts; all of them for a blank keyword. */
export function matching<T>(list: T[], keyword: string | undefined, textsOf: (entry: T) => string[]): T[] {
  const word = keyword?.trim().toLowerCase() ?? '';
  return list.filter((entry) => textsOf(entry).some((text) => text.toLowerCase().includes(word)));
}

/** Sample records name this server's pages by their paths alone. */
export const withOrigin = <T extends { Url: string }>(record: T, origin: string): T =>
  record.Url.startsWith('/') ? { ...record, Url: origin + record.Url } : record;
