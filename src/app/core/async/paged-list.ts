import { LatestRequest } from './latest-request';

const PAGE_SIZE = 20;

/** Not `number`, which would allow `Infinity`: with that, no second page can be calculated. */
export type PageSize = 1 | 2 | 10 | 15 | 20;

export interface Page<T> {
  items: T[];
  hasMore: boolean;
}

export interface PagedListOptions<T> {
  /** A plain list with fewer entries than this is the last page. */
  pageSize?: PageSize;
  /** Entries whose key is listed already are left out. */
  keyOf?: (item: T) => unknown;
  onFailure?: (reason: unknown) => void;
}

export type Answer<T> = Promise<T | null | undefined>;

/** A list that the server gives page by page. Its operations never reject: a failure stands in `failure`. */
export class PagedList<T> {
  items: T[] = [];
  hasMore = false;
  /** How many of the server's entries have been asked for. */
  private offset = 0;
  private hasAnswer = false;
  private readonly latest = new LatestRequest();

  /** `load` gets the page's index, counted from 0, the entries before that page, and whether the app loads it without a tap. */
  constructor(
    private readonly load: (pageIndex: number, before: readonly T[], isBackground: boolean) => Answer<T[] | Page<T>>,
    private readonly options: PagedListOptions<T> = {},
  ) {}

  get isLoading(): boolean {
    return this.latest.isLoading;
  }

  get failure(): unknown {
    return this.latest.failure;
  }

  /** Whether the server has found nothing. False before the first answer and after a failure. */
  get isEmpty(): boolean {
    return this.hasAnswer && !this.items.length && !this.isLoading && !this.failure;
  }

  /** Loads the first page for a new search: the old entries are removed at once. */
  reload(): Promise<void> {
    this.clear();
    return this.refresh();
  }

  /** Asks for the first page again; the old entries stay until it is there. */
  refresh(): Promise<void> {
    this.offset = 0;
    return this.loadNext();
  }

  /**
   * Loads all listed pages again, without a tap. The old entries stay until the new ones have arrived, and also after a failure,
   * unless they are known to be `outdated`. Returns the same as `LatestRequest.run`.
   */
  renew(state?: 'outdated'): Promise<boolean | undefined> {
    const { pageSize = PAGE_SIZE } = this.options;
    const pageCount = Math.max(1, this.offset / pageSize);
    return this.latest.run(
      async (isCurrent) => {
        let page: Page<T> = { items: [], hasMore: true };
        let index = 0;
        for (; index < pageCount && page.hasMore && isCurrent(); index++)
          page = this.join(page.items, await this.load(index, page.items, true));
        return { page, offset: index * pageSize };
      },
      ({ page, offset }) => {
        this.show(page);
        this.offset = offset;
      },
      () => {
        if (state === 'outdated') this.empty();
        else if (this.hasAnswer) this.latest.failure = undefined;
      },
    );
  }

  async loadMore(): Promise<void> {
    if (this.hasMore) await this.retry();
  }

  /** Asks again for the page that failed. */
  async retry(): Promise<void> {
    if (!this.isLoading) await this.loadNext();
  }

  clear(): void {
    this.latest.cancel();
    this.empty();
  }

  /** Removes an entry that the server has deleted. The entries after it have moved up on the server. */
  remove(key: unknown): void {
    const kept = this.items.filter((item) => this.options.keyOf?.(item) !== key);
    this.offset -= this.items.length - kept.length;
    this.items = kept;
  }

  private async loadNext(): Promise<void> {
    const { offset } = this;
    const { pageSize = PAGE_SIZE } = this.options;
    const pageIndex = Math.floor(offset / pageSize);
    await this.latest.run(
      () => this.load(pageIndex, offset ? this.items : [], false),
      (answer) => {
        this.show(this.join(offset ? this.items : [], answer));
        // Added, not set: entries may have been removed while the answer was under way.
        this.offset += (pageIndex + 1) * pageSize - offset;
      },
      this.options.onFailure,
    );
  }

  private join(before: readonly T[], answer: T[] | Page<T> | null | undefined): Page<T> {
    const { pageSize = PAGE_SIZE, keyOf } = this.options;
    const entries = answer ?? [];
    const page = Array.isArray(entries) ? { items: entries, hasMore: entries.length >= pageSize } : entries;
    const known = new Set(keyOf && before.map(keyOf));
    const items = [...before, ...page.items.filter((item) => !keyOf || !known.has(keyOf(item)))];
    return { items, hasMore: page.hasMore };
  }

  private show({ items, hasMore }: Page<T>): void {
    this.items = items;
    this.hasMore = hasMore;
    this.hasAnswer = true;
  }

  private empty(): void {
    this.items = [];
    this.hasMore = this.hasAnswer = false;
    this.offset = 0;
  }
}

/** A list that the server returns as a whole, without pages. */
export const wholeList = <T>(load: (isBackground: boolean) => Answer<T[]>) =>
  new PagedList<T>(async (_, __, isBackground) => ({ items: (await load(isBackground)) ?? [], hasMore: false }));
