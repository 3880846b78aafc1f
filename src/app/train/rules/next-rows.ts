import { Page } from '@app/core/async/paged-list';

/** Pages a list that is in memory. The first page comes in two steps, so that a screenful is drawn without the rest. */
export function nextRows<T>(all: readonly T[], shown: number, screenful: number, pageSize: number): Page<T> {
  const end = shown ? shown + pageSize - (shown % pageSize) : screenful;
  return { items: all.slice(shown, end), hasMore: end < all.length };
}
