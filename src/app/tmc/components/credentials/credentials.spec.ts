import { page } from 'vitest/browser';
import { fakeApi } from '@testing/fake-api';
import { fakeDialogs } from '@testing/fakes';
import { render } from '@testing/render';
import { CredentialsEntity, CredentialsType } from '../../models/credential.models';
import { CredentialsComponent } from './credentials.component';
import { credentialsTexts } from './credentials.texts';

const tap = (name: string) => page.getByRole('button', { name }).click();

describe('CredentialsComponent', () => {
  it('emits a changed document with its own ID after the user has confirmed it', async () => {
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

  describe('with an identity card', () => {
    const closed = () =>
      vi.waitFor(() => expect(document.querySelector('ion-modal, ion-popover'), 'open dialog').toBeNull());

    function open() {
      fakeApi({
        'ApiHomeUrl-Home-GetValidateRule': () => [],
        'TmcApiHomeUrl-Agent-Country': () => ({
          Countries: [
            { Code: 'CN', Name: '中国', EnglishName: 'China' },
            { Code: 'IN', Name: '印度', EnglishName: 'India' },
          ],
        }),
      });
      fakeDialogs();
      const credential: CredentialsEntity = {
        ...{
          Type: CredentialsType.IdCard,
          Surname: '林',
          Givenname: '知远',
          Gender: 'M',
          Number: '11010519491231002X',
        },
        ...{ Birthday: '1949-12-31', Country: 'CN', IssueCountry: 'CN', TypeName: '身份证' },
      };
      return { credential, ...render(CredentialsComponent, { credential }) };
    }

    it.each([
      ['is replaced by a picked date', '确定', new Date().getFullYear()],
      ['stays if no date is picked', '取消', 2049],
    ])('long-term validity %s', async (_, answer, year) => {
      const { component, credential } = open();
      await tap('设置为长期有效');
      await tap('证件到期日期');
      await tap(answer);
      await closed();
      expect(await component.saveAdd()).toBe(true);
      expect(new Date(credential.ExpirationDate ?? '').getFullYear()).toBe(year);
    });

    it('keeps the old value when a picker is cancelled, and stores each new value in the right field', async () => {
      const { credential } = open();
      await tap('设置为长期有效');
      await tap('出生日期');
      await tap('取消');
      await closed();
      await tap('发证国');
      const countries = page.getByRole('button', { name: '--' });
      for (const [typed, found] of Object.entries({ in: '印度--IN', China: '中国--CN', 印: '印度--IN' })) {
        await page.getByRole('searchbox').fill(typed);
        await expect.poll(() => countries.elements().map((one) => one.textContent?.trim())).toEqual([found]);
      }
      await tap('印度--IN');
      await closed();
      await tap('证件类型');
      await page.getByRole('radio', { name: '护照' }).click();
      await tap('确定');
      await closed();
      expect(credential).toMatchObject({
        ...{ Type: CredentialsType.Passport, TypeName: '护照', Birthday: '1949-12-31', isLongPeriodOfTime: false },
        ...{ Country: 'CN', IssueCountry: 'IN' },
      });
    });
  });
});
