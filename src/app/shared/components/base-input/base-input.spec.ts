import { page } from 'vitest/browser';
import { render } from '@testing/render';
import { BaseInputComponent } from './base-input.component';

describe('BaseInputComponent', () => {
  it.each([
    ['text', false, false],
    ['text', true, true],
    ['password', false, true],
  ] as const)('with type %s and required set to %s, is required: %s', async (type, required, isRequired) => {
    const { element } = render(BaseInputComponent, { type, required });
    const input = await vi.waitUntil(() => element.querySelector('input'));
    expect([input.required, !!element.querySelector('.required')]).toEqual([isRequired, isRequired]);
  });

  it('emits typed text, and shows or hides a password', async () => {
    const { component, element } = render(BaseInputComponent, { type: 'password', label: '口令' });
    const changed = vi.fn();
    component.modelChange.subscribe(changed);
    const input = page.elementLocator(await vi.waitUntil(() => element.querySelector('input')));
    await input.fill('abc');
    expect(changed).toHaveBeenLastCalledWith('abc');
    for (const type of ['text', 'password']) {
      await page.getByRole('button', { name: '显示密码' }).click();
      await vi.waitFor(() => expect(element.querySelector('input')?.type).toBe(type));
    }
  });
});
