import { fakeApi, networkFailure } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { render } from '@testing/render';
import { ConfirmInformationPage } from '../confirm-information/confirm-information.page';
import { AccountPasswordPage } from './account-password.page';

const MODIFY = 'ApiPasswordUrl-Password-Modify';

/** Each changes the password from "old" to "new". */
const changes = {
  'in the settings': () => {
    const { component: page } = render(AccountPasswordPage);
    Object.assign(page.passwordModel, { OldPassword: 'old', NewPassword: 'new', SurePassword: 'new' });
    return page.done();
  },
  'at the first login': () => {
    const { component: page } = render(ConfirmInformationPage);
    Object.assign(page, { currentPassword: 'old', newPassword: 'new' });
    return page['confirmPassword']();
  },
};

it.each(Object.entries(changes))(
  'warns that a password change %s may have succeeded if there is no response',
  async (_, change) => {
    const staff = { Id: '1', IsConfirmInfo: false };
    fakeApi({ [MODIFY]: networkFailure, 'HrApiUrl-Staff-Get': () => staff });
    const dialogs = fakeDialogs();
    logInAs();
    await change();
    expect(dialogs.alerts).toEqual([expect.stringContaining('可能已经成功')]);
  },
);
