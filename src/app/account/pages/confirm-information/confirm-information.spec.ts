import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { fakeApi } from '@testing/fake-api';
import { agentOf, logInAs } from '@testing/fakes';
import { render } from '@testing/render';
import { ConfirmInformationPage } from './confirm-information.page';

it('keeps no agent who has replaced his first password, also after a reload', async () => {
  logInAs('1004', agentOf('21'));
  fakeApi({ 'HrApiUrl-Staff-Get': () => ({ IsConfirmInfo: false, IsModifyPassword: true }) });
  const navigateBack = vi.spyOn(TestBed.inject(NavController), 'navigateBack').mockResolvedValue(true);
  render(ConfirmInformationPage);
  await expect.poll(() => navigateBack.mock.calls).toEqual([['']]);
});
