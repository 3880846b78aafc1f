import { takeFreeFocus } from './free-focus';

const SCROLL_TIME = 100;
const SWINGS = [0, -8, 8, -8, 8, -4, 0];

/** Scrolls a row to the middle of its page, shakes it to get the user's attention, and focuses it if nothing has the focus. */
export async function pointAt(row: Element | null | undefined): Promise<void> {
  if (!row) return;
  const distance = row.getBoundingClientRect().top - innerHeight / 2;
  await row.closest('ion-content')?.scrollByPoint(0, distance, SCROLL_TIME);
  takeFreeFocus(row as HTMLElement);
  const reach = matchMedia('(prefers-reduced-motion: reduce)').matches ? 0 : 1;
  const danger = getComputedStyle(row).getPropertyValue('--ion-color-danger');
  const marked = { color: danger, '--ui-text-2': danger, '--ui-text-3': danger };
  row.animate(
    SWINGS.map((swing) => ({ ...marked, transform: `translateX(${swing * reach}px)` })),
    { delay: 200, duration: 800 },
  );
}
