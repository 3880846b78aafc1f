import { fakeApi, later } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { render, settle } from '@testing/render';
import { AccountMobilePage } from './account-mobile.page';

it('does not replace a number that the user is typing with the stored one', async () => {
  const record = later();
  fakeApi({ 'ApiPasswordUrl-Mobile-Load': () => record.promise });
  logInAs();
  const { component: page } = render(AccountMobilePage);
  page.form.Mobile = '139';
  await settle();
  record.resolve({ Mobile: '138' });
  await settle();
  await settle();
  expect(page.form.Mobile).toBe('139');
});
