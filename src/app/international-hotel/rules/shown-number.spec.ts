import { shownNumber } from './shown-number';

describe('shownNumber', () => {
  it.each([
    ['E1******8', 'E1******8'],
    [undefined, 'E1*****78'],
    ['E12345678', 'E1*****78'],
  ])('shows a passport whose masked number is %s as %s', (HideNumber, shown) => {
    expect(shownNumber({ Number: 'E12345678', HideNumber })).toBe(shown);
  });
});
