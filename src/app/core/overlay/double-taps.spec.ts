import { listening } from '@testing/listening';
import { ignoreStrayDoubleTaps } from './double-taps';

describe('the second tap of a double tap', () => {
  beforeAll(() => listening(ignoreStrayDoubleTaps));

  afterEach(() => void vi.restoreAllMocks());

  /** Later than any event of the page. */
  let now = 1e7;

  it.each([
    ['is ignored by a button that has appeared since the first tap', { after: 200 }, false],
    ['counts at another place', { after: 200, aside: 60 }, true],
    ['counts as a new tap after a while', { after: 700 }, true],
    ['counts if it is a click by code', { after: 200, detail: 0 }, true],
  ])('%s', (_, { after, aside = 0, detail = 1 }: { after: number; aside?: number; detail?: number }, isTaken) => {
    vi.spyOn(Event.prototype, 'timeStamp', 'get').mockImplementation(() => now);
    const tap = (button: HTMLElement, clientX: number) => {
      document.body.append(button);
      for (const type of ['pointerdown', 'click']) {
        button.dispatchEvent(new PointerEvent(type, { clientX, detail, bubbles: true, cancelable: true }));
      }
      button.remove();
    };
    const [taken, first, second] = [vi.fn(), document.createElement('button'), document.createElement('button')];
    second.addEventListener('click', taken);
    now += 5000;
    tap(first, 100);
    now += after;
    tap(second, 100 + aside);
    expect(taken).toHaveBeenCalledTimes(Number(isTaken));
  });

  it('does not close again what the first tap has opened', () => {
    const heading = document.createElement('button');
    heading.setAttribute('aria-expanded', 'false');
    const toggled = vi.fn();
    heading.addEventListener('click', toggled);
    document.body.append(heading);
    for (const type of ['pointerdown', 'click', 'pointerdown', 'click']) {
      heading.dispatchEvent(new PointerEvent(type, { detail: 1, bubbles: true, cancelable: true }));
    }
    heading.remove();
    expect(toggled).toHaveBeenCalledOnce();
  });
});
