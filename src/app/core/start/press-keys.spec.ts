import { userEvent } from 'vitest/browser';
import { listening } from '@testing/listening';
import { clickOnceByEnter, ignoreStrayEnter } from './press-keys';

it('does not submit a form when the Enter key closes a message above it', () => {
  onTestFinished(listening(ignoreStrayEnter));
  const [button, field] = ['button', 'input'].map((name) => document.body.appendChild(document.createElement(name)));
  const sent = vi.fn();
  field.addEventListener('keyup', sent);
  const press = (type: string, on: Element) =>
    on.dispatchEvent(new KeyboardEvent(type, { key: 'Enter', bubbles: true }));
  press('keydown', button);
  press('keyup', field);
  expect(sent).not.toHaveBeenCalled();
  press('keydown', field);
  press('keyup', field);
  expect(sent).toHaveBeenCalledOnce();
  button.remove();
  field.remove();
});

it('clicks only once while the Enter key is held down', async () => {
  onTestFinished(listening(clickOnceByEnter));
  const button = document.body.appendChild(document.createElement('button'));
  const clicked = vi.fn();
  button.addEventListener('click', clicked);
  button.focus();
  await userEvent.keyboard('{Enter>3/}');
  expect(clicked).toHaveBeenCalledOnce();
  button.remove();
});
