import { fakeShell } from '@testing/fakes';
import { dial } from './dial';

describe('dial', () => {
  it('follows a link with the first number alone', async () => {
    const click = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue();
    await dial('021-5550 7410,*21*9#');
    expect(click.mock.contexts).toMatchObject([{ href: 'tel:021-55507410' }]);
  });

  it('calls at once in the shell', async () => {
    const callNumber = vi.fn(async () => undefined);
    fakeShell({ call: { callNumber } });
    await dial('010-1234');
    expect(callNumber).toHaveBeenCalledWith('010-1234', true);
  });
});
