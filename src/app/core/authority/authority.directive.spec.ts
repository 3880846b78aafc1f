import { Component } from '@angular/core';
import { fakeApi, networkFailure } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { render, settle } from '@testing/render';
import { AuthorityDirective } from './authority.directive';

const LOAD = 'HrApiUrl-Authorize-Load';

@Component({
  selector: 'app-host',
  template: `
    <p appAuthority="invite" style="display: flex">邀请</p>
    <p appAuthority="pay" [options]="{ isShadeText: true, textColor: 'gray', alterTextWhenClick: '无权限' }">支付</p>
  `,
  imports: [AuthorityDirective],
})
class HostComponent {}

describe('appAuthority', () => {
  async function draw(answer: () => unknown) {
    logInAs('1');
    const api = fakeApi({ [LOAD]: answer });
    const [invite, pay] = render(HostComponent).element.querySelectorAll('p');
    await settle();
    return { api, invite, pay };
  }

  it('shows allowed elements and greys out the others, with one request', async () => {
    const { alerts } = fakeDialogs();
    const { api, invite, pay } = await draw(() => ['invite']);
    pay.click();
    await settle();
    expect([invite.style.display, pay.style.color, alerts]).toEqual(['flex', 'gray', ['无权限']]);
    expect(api.sent(LOAD)).toHaveLength(1);
  });

  it("hides an element when the next user's permissions cannot be loaded", async () => {
    const { invite } = await draw(() => ['invite']);
    fakeApi({ [LOAD]: networkFailure });
    logInAs('2');
    await settle();
    expect(invite.style.display).toBe('none');
  });
});
