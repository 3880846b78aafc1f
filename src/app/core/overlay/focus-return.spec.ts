import { fakeUserAgent } from '@testing/fakes';
import { noteFocus } from './focus-return';

it('a text field gets the focus back, but not on a phone, where its keyboard would open', () => {
  const field = document.body.appendChild(document.createElement('input'));
  const isFocusedAfter = () => {
    field.focus();
    const returnFocus = noteFocus();
    field.blur();
    returnFocus();
    return field === document.activeElement;
  };
  expect(isFocusedAfter()).toBe(true);
  fakeUserAgent('Android');
  expect(isFocusedAfter()).toBe(false);
  field.remove();
});
