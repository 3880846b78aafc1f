import { Page, Request } from '@playwright/test';
import { styledPath } from '../src/app/core/routing/paths';
import { goTo, openAs } from './support/app';
import { routePaths } from './support/route-table';
import { expect, test } from './support/test';

const USERS = { lin: 'a self-booker', zhou: 'a secretary', agent: 'an agent', guest: 'a user without a company' };
const STYLES = ['df', 'cn', 'en'];
/** This page is empty on purpose, since the server does not have its feature. */
const MEANT_TO_BE_EMPTY = '/account-pay-password';
const MOST_TAPS = 6;
const PATIENCE = 15_000;

interface Screen {
  address: string;
  alert?: string;
  isBlank: boolean;
  /** The page has one main heading, for screen readers, and the focus is in the page or in an alert. */
  isHeard: boolean;
  /** A "gate" asks for a company or a password. The only way out is to log out, which would end the test. */
  wayOut?: 'back' | 'gate';
  isTapped: boolean;
}

/**
 * Runs in the browser, and returns nothing while a page is opening or closing.
 * It taps the way out only if the screen is still `toLeave`: another page may have opened by itself.
 */
async function look(toLeave?: Screen): Promise<Screen | undefined> {
  await new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn)));
  const all = (selector: string) => [...document.querySelectorAll<HTMLElement>(selector)];
  const pages = all('ion-app > ion-router-outlet > :not(.ion-page-hidden)');
  const passing = all('#start-logo, .ion-page-invisible, app-loading-comp .cover, ion-alert.overlay-hidden');
  // The router sets `navigationId` when it has accepted the address.
  if (!history.state?.navigationId || pages.length !== 1 || passing.length || pages[0].matches('app-page404'))
    return undefined;

  const nameOf = (button: Element) => (button.shadowRoot?.querySelector('button') ?? button).ariaLabel;
  const named = (name: RegExp) =>
    all('ion-button, button').filter((button) => name.test(nameOf(button) ?? button.textContent.trim()));
  const isInReach = (button: Element) => {
    const { x, y, width, height } = button.getBoundingClientRect();
    return button.contains(document.elementFromPoint(x + width / 2, y + height / 2));
  };
  const back = [
    ...all('ion-alert .alert-button:last-child'),
    ...named(/^(返回|Back|关闭|Close|跳转订单列表|Go to my orders)$/),
    ...all('ion-tab-button:first-child'),
  ].find(isInReach);
  const isGate = !back && named(/^(换账号登录|Log out|切换账号|设置|Settings)$/).some(isInReach);

  const texts = document.createTreeWalker(pages[0], NodeFilter.SHOW_TEXT);
  const isContent = ({ textContent, parentElement }: Node) =>
    textContent?.trim() &&
    !parentElement?.closest('ion-header, ion-footer, ion-tab-bar') &&
    parentElement?.checkVisibility();
  let isBlank = true;
  while (isBlank && texts.nextNode()) isBlank = !isContent(texts.currentNode);

  const headings = [...pages[0].querySelectorAll('h1, [role=heading][aria-level="1"]')].filter(
    (heading) => heading.textContent.trim() && heading.checkVisibility() && !heading.closest('[aria-hidden=true]'),
  );
  const isHeard = headings.length === 1 && pages[0].matches(':focus-within');

  const [address, alert] = [location.hash.slice(1), all('ion-alert').at(-1)?.id];
  const isTapped = !!back && address === toLeave?.address && alert === toLeave.alert;
  if (isTapped) back.click();
  return {
    address,
    alert,
    isBlank,
    isHeard: isHeard || !!alert,
    isTapped,
    wayOut: back ? 'back' : isGate ? 'gate' : undefined,
  };
}

/** Returns a function that waits until a wanted screen is shown and all requests are answered. */
function watchScreens(page: Page) {
  const unanswered = new Set<Request>();
  page.on('request', (request) => unanswered.add(request));
  page.on('requestfinished', (request) => unanswered.delete(request));
  page.on('requestfailed', (request) => unanswered.delete(request));

  return async (fault: string, isWanted: (screen: Screen) => unknown, toLeave?: Screen): Promise<Screen> => {
    let screen: Screen | undefined;
    for (const end = Date.now() + PATIENCE; Date.now() < end;) {
      const wasQuiet = !unanswered.size;
      screen = await page.evaluate(look, toLeave);
      if (screen?.isTapped) toLeave = undefined;
      if (screen && wasQuiet && !unanswered.size && isWanted(screen)) return screen;
    }
    throw new Error(`${fault}: ${JSON.stringify(screen ?? page.url())}`);
  };
}

test.use({ reducedMotion: 'reduce' });

for (const login of Object.keys(USERS) as (keyof typeof USERS)[]) {
  for (const style of STYLES) {
    test(`a link to any route without parameters shows ${USERS[login]} a page with a way back, in the style ${style}`, async ({
      page,
      server,
      browserErrors,
    }) => {
      test.setTimeout(300_000);
      await page.addInitScript(() => Object.assign(window, { Ionic: { config: { animated: false } } }));
      const waitFor = watchScreens(page);
      await openAs(page, server, login, { style });
      const start = await waitFor('no first page', ({ wayOut }) => wayOut);
      const isStart = ({ address, alert }: Screen) => address === start.address && !alert;

      // The app opens links in the current style. A typed address replaces the page, so there is no page beneath it.
      const links = new Set(routePaths().map((path) => styledPath(path, style).slice(1)));
      const seen = new Set<string>();
      for (const link of links) {
        await goTo(page, link);
        let screen = await waitFor(
          `${link} is blank, says no name or has no way out`,
          ({ address, isBlank, isHeard, wayOut }) => wayOut && isHeard && (!isBlank || address === MEANT_TO_BE_EMPTY),
        );
        seen.add(screen.address);

        for (let taps = 0; !isStart(screen); taps++) {
          if (taps === MOST_TAPS) throw new Error(`the way out of ${link} goes in a circle`);
          const left = screen;
          if (left.wayOut === 'gate') await goTo(page, '');
          screen = await waitFor(
            `the way out of ${link} leads nowhere`,
            ({ address, alert, wayOut }) => wayOut && (address !== left.address || alert !== left.alert),
            left,
          );
        }
        if (browserErrors.length) expect.soft(browserErrors.splice(0), link).toEqual([]);
      }
      expect(seen.size, 'pages that the guards let him see').toBeGreaterThan(80);
    });
  }
}
