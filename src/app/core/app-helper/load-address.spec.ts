import { fakeUserAgent } from '@testing/fakes';
import { inApp } from '@testing/render';
import { page } from 'vitest/browser';
import { AppHelper } from './app-helper';

const ADDRESS = 'https://partner.example/';
const PRIVATE = 'noopener,noreferrer';

describe('a new window', () => {
  /** Returns the addresses and links that the browser has opened. */
  async function openWindow(opened: object | null, isFramed = false, features?: string) {
    const open = vi.spyOn(window, 'open').mockReturnValue(opened as Window);
    const followLink = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue();
    // The tests themselves run in a frame.
    if (!isFramed) vi.stubGlobal('parent', window);
    await inApp(() => AppHelper.openWindow(ADDRESS, features));
    const links = followLink.mock.contexts.map((link) => (link as HTMLAnchorElement).outerHTML);
    return [...open.mock.calls.map(([address]) => address), ...links];
  }

  it('cannot reach the app', async () => {
    const opened = { opener: window };
    expect(await openWindow(opened)).toEqual([ADDRESS]);
    expect(opened.opener).toBeNull();
  });

  it("is not told the app's address where that is private", async () => {
    const opened = { opener: window, document };
    expect(await openWindow(opened, false, PRIVATE)).toEqual([
      '',
      `<a href="${ADDRESS}" rel="noopener noreferrer"></a>`,
    ]);
    expect(opened.opener).toBeNull();
  });

  it("gives way to the app's own where the browser blocks it", async () => {
    expect(await openWindow(null)).toEqual([ADDRESS, `<a href="${ADDRESS}" rel="noopener"></a>`]);
  });

  it('is not opened again where a web view tells nothing of it, but lays it over the app', async () => {
    vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
    setTimeout(() => document.dispatchEvent(new Event('visibilitychange')), 50);
    expect(await openWindow(null)).toEqual([ADDRESS]);
  });

  it("is offered as an address to copy where the browser blocks it in a portal's frame", async () => {
    const opening = openWindow(null, true, PRIVATE);
    await expect.element(page.getByRole('textbox')).toHaveValue(ADDRESS);
    await page.getByRole('button', { name: '关闭' }).click();
    expect(await opening).toEqual(['']);
  });

  it.each(['MicroMessenger/8.0', 'DingTalk/7.0'])('is left to %s, which tells nothing of it', async (agent) => {
    fakeUserAgent(agent);
    expect(await openWindow(null, false, PRIVATE)).toEqual([ADDRESS]);
    expect(window.open).toHaveBeenCalledWith(ADDRESS, '_blank', PRIVATE);
  });
});
