import { fakeShell } from '@testing/fakes';
import { dial } from './dial';

describe('dial', () => {
  it.each([
    ['021-5550 7410,*21*9#', 'tel:021-55507410'],
    ['tel:%2B86%2021%205550%207410', 'tel:+862155507410'],
    ['（021）5550—7410', 'tel:0215550-7410'],
  ])('dials only the first number of %s', async (text, href) => {
    const click = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue();
    await dial(text);
    expect(click.mock.contexts).toMatchObject([{ href }]);
  });

  it('calls directly in the app shell', async () => {
    const callNumber = vi.fn(async () => undefined);
    fakeShell({ call: { callNumber } });
    await dial('010-1234');
    expect(callNumber).toHaveBeenCalledWith('010-1234', true);
  });
});
