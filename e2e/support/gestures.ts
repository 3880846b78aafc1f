import { Locator, Page } from '@playwright/test';

/** Pulls the list on top down with a finger, far enough to refresh it. */
export async function pullToRefresh(page: Page, beforeLifting?: () => Promise<void>) {
  const content = page.locator('ion-content').filter({ visible: true }).last();
  // Waits until the page has stopped sliding in.
  await content.click({ trial: true });
  const top = ((await content.boundingBox())?.y ?? 0) + 20;
  const session = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove', y: number) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: 160, y }] });
  await touch('touchStart', top);
  for (let pull = 20; pull <= 200; pull += 20) {
    await touch('touchMove', top + pull);
    await page.evaluate(() => new Promise(requestAnimationFrame));
  }
  await beforeLifting?.();
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await session.detach();
}

/** Double-taps a corner of the target. The second tap hits the element that is there by then. */
export async function tapTwice(page: Page, target: Locator) {
  // Waits until the target has stopped moving.
  await target.click({ trial: true });
  const { x = 0, y = 0 } = (await target.boundingBox()) ?? {};
  for (let count = 0; count < 2; count++) await page.touchscreen.tap(x + 8, y + 8);
}

/** Swipes a row to the left, and pauses before the finger leaves the screen. */
export async function swipeLeft(page: Page, row: Locator) {
  await row.click({ trial: true });
  const y = ((await row.boundingBox())?.y ?? 0) + 8;
  const session = await page.context().newCDPSession(page);
  for (const [index, x] of [240, 225, 210, 195, 180, 165, 150, 135, 120, 119, 118, 117].entries()) {
    const type = index ? 'touchMove' : 'touchStart';
    await session.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x, y }] });
    await page.evaluate(() => new Promise(requestAnimationFrame));
  }
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await session.detach();
}

/** Resolves once the element hasn't moved for half a second: after a tap, scrolling may start a moment later. */
export const waitUntilStill = (element: Locator) =>
  element.evaluate(async (moving) => {
    const top = () => moving.getBoundingClientRect().top;
    for (let last = NaN, still = 0; still < 30; still = top() === last ? still + 1 : 0) {
      last = top();
      await new Promise(requestAnimationFrame);
    }
  });

/** The frame on top, once it accepts taps. While it slides in, taps are lost, and nothing inside the frame shows that. */
export async function shownFrame(page: Page) {
  const frame = page.locator('iframe').last();
  await frame.click({ trial: true });
  return frame.contentFrame();
}

/** Taps the back arrow of the visible page. */
export const goBack = (page: Page) =>
  page
    .getByRole('button', { name: /^(返回|Back)$/ })
    .filter({ visible: true })
    .last()
    .click();

export const pressBack = (page: Page) => page.evaluate(() => history.back());

/** Resolves when the browser has taken the step back and the app has undone it. */
export const pressBackAndStay = (page: Page) =>
  page.evaluate(
    () =>
      new Promise<void>((resolve) => {
        const { hash } = location;
        addEventListener('popstate', () => location.hash === hash && resolve());
        history.back();
      }),
  );
