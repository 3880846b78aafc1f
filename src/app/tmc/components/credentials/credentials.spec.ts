import { fakeApi } from '@testing/fake-api';
import { fakeDialogs } from '@testing/fakes';
import { render } from '@testing/render';
import { CredentialsEntity, CredentialsType } from '../../models/credential.models';
import { CredentialsComponent } from './credentials.component';
import { credentialsTexts } from './credentials.texts';

describe('CredentialsComponent', () => {
  it('hands over a changed document under its own id, once it is confirmed', async () => {
    fakeApi({ 'ApiHomeUrl-Home-GetValidateRule': () => [] });
    const { alerts } = fakeDialogs(false, true);
    const credential: CredentialsEntity = {
      ...{ Id: '7', Type: CredentialsType.Passport, Surname: 'lin', Givenname: 'zhiyuan', Gender: 'M', Number: 'e12' },
      ...{ Birthday: '1990-03-12T00:00:00', ExpirationDate: '2040-06-30T00:00:00', Country: 'CN', IssueCountry: 'CN' },
    };
    const { component, element } = render(CredentialsComponent, { credential, langOpt: credentialsTexts.english });
    const handed = vi.fn();
    component.credentialChange.subscribe(handed);

    expect(element.textContent).toContain('Date of birth');
    expect([await component.saveModify(), await component.saveModify()]).toEqual([false, true]);
    expect(alerts[0]).toBe('请确认您的证件姓名：LIN/ZHIYUAN,证件号码：E12');
    expect(handed.mock.calls).toMatchObject([[{ Id: '7', Number: 'E12', Birthday: '1990-03-12', isModified: true }]]);
  });
});
