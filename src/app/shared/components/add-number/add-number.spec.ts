import { page, userEvent } from 'vitest/browser';
import { render } from '@testing/render';
import { AddNumberComponent } from './add-number.component';

describe('AddNumberComponent', () => {
  it.each([
    { steps: ['+', '2', '+'], reported: [3, 2, 3], shown: '3' },
    { steps: ['15', '+'], reported: [10], shown: '10' },
    { steps: ['-', '-', '-'], reported: [1, 0], shown: '0' },
    { steps: [''], reported: [], shown: '2' },
    { steps: ['1*'], reported: [], shown: '2' },
  ])('starting at 2, emits and shows only valid numbers after $steps', async ({ steps, reported, shown }) => {
    const { component } = render(AddNumberComponent, { addNumber: 2, min: 0, max: 10 });
    const numbers: number[] = [];
    component.addNumberChange.subscribe((number) => numbers.push(number));
    const field = page.getByRole('textbox');
    for (const step of steps) {
      if (step === '+' || step === '-') {
        await page.getByLabelText(step === '+' ? '增加' : '减少').click({ force: true });
      } else {
        await field.click();
        await userEvent.keyboard(`${step}{Tab}`);
      }
    }
    expect(numbers).toEqual(reported);
    await expect.element(field).toHaveValue(shown);
  });
});
