import { DiscountPipe } from './discount.pipe';

describe('discount', () => {
  it.each([
    [0.85, '8.5折'],
    [0.8, '8折'],
    ['0.05', '0.5折'],
    [0.575, '5.8折'],
    [1, '全价'],
    ['', '全价'],
    ['Y', 'Y'],
  ])('writes %j as %s', (share, text) => expect(new DiscountPipe().transform(share)).toBe(text));
});
