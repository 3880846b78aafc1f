import { listening } from '@testing/listening';
import { ignoreStrayDoubleTaps } from './double-taps';

describe('the second half of a double tap', () => {
  beforeAll(() => listening(ignoreStrayDoubleTaps));

  afterEach(() => void vi.restoreAllMocks());

  /** Later than any event of the page. */
  let now = 1e7;

  it.each([
    ['hits nothing that has come meanwhile', { after: 200 }, false],
    ['counts elsewhere', { after: 200, aside: 60 }, true],
    ['is no half any more after a while', { after: 600 }, true],
    ['counts for a button that the app presses', { after: 200, detail: 0 }, true],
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
});
