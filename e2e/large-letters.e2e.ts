import { Page } from '@playwright/test';
import { openAs } from './support/app';
import { expectFlightList } from './support/flight-list';
import { searchFlights } from './support/flight-search';
import { expectFareList } from './support/international-list';
import { expect, test } from './support/test';
import { listTomorrowsTrains } from './support/train-list';

/** What runs out of the screen, is cut off, or is broken into a column of single characters. */
function unreadableWords(): string[] {
  return [...document.querySelectorAll<HTMLElement>('ion-title, .cities span, .ui-route__times > *, .ui-label')]
    .filter((element) => element.checkVisibility())
    .filter((element) => {
      const { left, right, height } = element.getBoundingClientRect();
      const { lineHeight, overflowX } = getComputedStyle(element);
      const isCut = overflowX === 'hidden' && element.scrollWidth > element.clientWidth;
      return isCut || left < 0 || right > innerWidth || height > 2.5 * parseFloat(lineHeight);
    })
    .map((element) => element.textContent.trim());
}

const screens: Record<string, (page: Page) => Promise<unknown>> = {
  'search-train': (page) => expect(page.locator('app-city-pair')).toBeVisible(),
  'train-list': listTomorrowsTrains,
  'search-flight': async (page) => {
    await searchFlights(page);
    await expectFlightList(page);
  },
  'international-flight-list': expectFareList,
  'add-apply': (page) => expect(page.locator('.ui-label').first()).toBeVisible(),
};

test.use({ viewport: { width: 320, height: 640 } });

for (const style of ['cn', 'en', 'df']) {
  test(`journeys and forms can be read in letters of twice the size, in the style ${style}`, async ({
    page,
    server,
  }) => {
    for (const [path, reach] of Object.entries(screens)) {
      await openAs(page, server, 'lin', { path, style });
      await reach(page);
      await page.addStyleTag({ content: ':root { font-size: 200% }' });
      await expect.poll(() => page.evaluate(unreadableWords), { message: path, timeout: 5000 }).toEqual([]);
    }
  });
}
