import { fakeUserAgent } from '@testing/fakes';
import { closeKeyboardOverResults } from './close-keyboard';

const fire = (element: Element, ...types: string[]) =>
  types.forEach((type) => element.dispatchEvent(new Event(type, { bubbles: true })));
const press = (field: Element, keyCode: number) =>
  ['keydown', 'keyup'].forEach((type, release) =>
    // In Safari, only `keydown` tells that the key ends a word.
    field.dispatchEvent(new KeyboardEvent(type, { key: 'Enter', keyCode: release ? 13 : keyCode, bubbles: true })),
  );

function scrollWhileComposing(field: Element): void {
  fire(field, 'compositionstart');
  fire(document.body, 'touchmove');
  fire(field, 'compositionend');
}

beforeAll(() => {
  // A phone that supports a pen, and so has a fine pointer.
  fakeUserAgent('Android');
  vi.spyOn(window, 'matchMedia').mockReturnValue({ matches: true } as MediaQueryList);
  closeKeyboardOverResults();
});

it.each<[string, string, boolean, (field: Element) => unknown]>([
  ['the user scrolls the results', 'iPhone', false, () => fire(document.body, 'touchmove')],
  ['the user moves the cursor', 'iPhone', true, (field) => fire(field, 'touchmove')],
  ['the key "search" is pressed', 'iPhone', false, (field) => press(field, 13)],
  ['that key confirms a word in pinyin', 'iPhone', true, (field) => press(field, 229)],
  ['the user scrolls the results before a word is confirmed', 'iPhone', true, scrollWhileComposing],
  ['the user scrolls the results before a word is confirmed', 'Android', false, scrollWhileComposing],
])('when %s on an %s, the keyboard stays: %s', (_, device, expected, act) => {
  fakeUserAgent(device);
  const searchbar = document.createElement('ion-searchbar');
  const field = document.createElement('input');
  searchbar.append(field);
  document.body.append(searchbar);
  field.focus();
  act(field);
  expect(document.activeElement === field).toBe(expected);
  searchbar.remove();
});

it('lets a picture prevent the page from scrolling while it is swiped', () => {
  const hold = (event: Event) => event.preventDefault();
  document.addEventListener('touchmove', hold, { passive: false });
  const move = new Event('touchmove', { bubbles: true, cancelable: true });
  document.body.dispatchEvent(move);
  expect(move.defaultPrevented).toBe(true);
  document.removeEventListener('touchmove', hold);
});
