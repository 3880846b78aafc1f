import { fakeUserAgent } from '@testing/fakes';
import { parametersOf } from '../routing/paths';
import { copySessionToHistory, restoreSession, startSession } from '../storage/session-store';
import { AppHelper } from './app-helper';
import { hideSecrets, settleLinkValues } from './link-values';

const ownAddress = location.href;

/** Simulates a window in WeChat on an iPhone. Each page that is shown adds an entry to its history. */
class WechatWindow {
  private readonly entries: unknown[] = [];

  open(ticket: string): void {
    const address = ticket ? `${location.origin}/?ticket=${ticket}` : '/';
    this.load(hideSecrets(address, parametersOf(address), 'ticket') ?? address, null);
    this.show();
  }

  show(): void {
    history.replaceState({ page: this.entries.length }, '');
    settleLinkValues();
    copySessionToHistory();
    this.entries.push(history.state);
  }

  use(): void {
    AppHelper.removeFromAddress('ticket');
    this.entries[this.entries.length - 1] = history.state;
  }

  reload(): void {
    this.load('/#/order-list', history.state);
  }

  step(entry: string): void {
    this.load('/#/order-list', this.entries[+entry]);
  }

  /** Another link was open in the meantime. The browser has kept this page as it was, so nothing is loaded. */
  wake(): void {
    startSession({ link_values: { values: { ticket: 'other' } } });
    restoreSession();
  }

  private load(address: string, state: unknown): void {
    const parameters = AppHelper.getQueryParamers();
    Object.keys(parameters).forEach((name) => Reflect.deleteProperty(parameters, name));
    history.replaceState(state, '', address);
    AppHelper.initlizeQueryParamers();
  }
}

describe("a link's ticket", () => {
  afterEach(() => history.replaceState(null, '', ownAddress));

  it.each<[string, string | undefined]>([
    ['open one, reload', 'one'],
    ['open one, use, reload', undefined],
    ['open one, show, use, step 0', undefined],
    ['open one, open two, reload', 'two'],
    ['open one, open two, step 0', 'one'],
    ['open one, open two, use, step 0', 'one'],
    ['open one, open two, step 0, step 1', 'two'],
    ['open one, open , reload', undefined],
    ['open , open two, step 0', undefined],
    ['open one, wake, reload', 'one'],
    ['open one, wake, use, reload', undefined],
  ])('after the steps "%s" is %s', (steps, ticket) => {
    fakeUserAgent('iPhone MicroMessenger/8.0');
    const window = new WechatWindow();
    for (const step of steps.split(', ')) {
      const [name, value = ''] = step.split(' ');
      window[name as 'open'](value);
    }
    expect(AppHelper.getQueryParamers()['ticket']).toBe(ticket);
  });

  it('is hidden again if the start has shown no page yet, but not if the host demands it', () => {
    const address = `${location.origin}/?ticket=one`;
    const hide = () => hideSecrets(address, parametersOf(address), 'ticket');
    const bareAddress = hide();
    expect(hide()).toBeUndefined();
    history.replaceState(null, '', bareAddress);
    AppHelper.initlizeQueryParamers();
    expect(hide()).toBe(bareAddress);
  });
});
