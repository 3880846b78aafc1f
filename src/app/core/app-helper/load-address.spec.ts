import { fakeUserAgent } from '@testing/fakes';
import { runInZone } from '@testing/render';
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
    await runInZone(() => AppHelper.openWindow(ADDRESS, features));
    const links = followLink.mock.contexts.map((link) => (link as HTMLAnchorElement).outerHTML);
    return [...open.mock.calls.map(([address]) => address), ...links];
  }

  it('has no access to the window of the app', async () => {
    const opened = { opener: window };
    expect(await openWindow(opened)).toEqual([ADDRESS]);
    expect(opened.opener).toBeNull();
  });

  it("does not get the app's address if that is private", async () => {
    const opened = { opener: window, document };
    expect(await openWindow(opened, false, PRIVATE)).toEqual([
      '',
      `<a href="${ADDRESS}" rel="noopener noreferrer"></a>`,
    ]);
    expect(opened.opener).toBeNull();
  });

  it('replaces the app if the browser blocks it', async () => {
    expect(await openWindow(null)).toEqual([ADDRESS, `<a href="${ADDRESS}" rel="noopener"></a>`]);
  });

  it('is not opened twice if a web view shows it above the app but reports it as blocked', async () => {
    vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
    setTimeout(() => document.dispatchEvent(new Event('visibilitychange')), 50);
    expect(await openWindow(null)).toEqual([ADDRESS]);
  });

  it("is offered as an address to copy if the browser blocks it in a portal's iframe", async () => {
    const opening = openWindow(null, true, PRIVATE);
    await expect.element(page.getByRole('textbox')).toHaveValue(ADDRESS);
    await page.getByRole('button', { name: '关闭' }).click();
    expect(await opening).toEqual(['']);
  });

  it.each(['MicroMessenger/8.0', 'DingTalk/7.0'])('is opened only once in %s', async (agent) => {
    fakeUserAgent(agent);
    expect(await openWindow(null, false, PRIVATE)).toEqual([ADDRESS]);
    expect(window.open).toHaveBeenCalledWith(ADDRESS, '_blank', PRIVATE);
  });
});
