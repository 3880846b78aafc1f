import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { fakeApi, later } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { runInZone, render, settle } from '@testing/render';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { addVersionToUrl } from '@app/core/routing/version-mark';
import { MyEnPage } from './my-en.page';
import { MyBasePage } from './my.base';
import { MyPageDf } from './my.page';

describe('the "my" tab', () => {
  it.each([
    ['', ''],
    ['/a.png', '/a.png?v=5'],
    ['/a.png?v=1', '/a.png?v=5'],
    ['/a.png?v=1&sign=a%2Fb', '/a.png?sign=a%2Fb&v=5'],
  ])('loads the avatar "%s" from "%s"', (address, versioned) => {
    expect(addVersionToUrl(address, 5)).toBe(versioned);
  });

  it('reloads the avatar after an upload, although its address is the same', async () => {
    vi.useFakeTimers({ toFake: ['Date'] });
    const api = fakeApi({ 'ApiMemberUrl-Member-Get': () => ({ HeadUrl: '/a.png' }) });
    logInAs();
    const { component: page } = render(MyPageDf);
    await expect.poll(() => page.avatar).toContain('/a.png');
    const first = page.avatar;
    const isNewAfter = async (hasUploaded: boolean) => {
      vi.setSystemTime(Date.now() + 1000);
      AppHelper.setRouteData(hasUploaded);
      const asked = api.calls.length;
      await TestBed.inject(Router).navigateByUrl(`/?back=${hasUploaded}`);
      await vi.waitFor(() => expect(api.calls.length).toBeGreaterThan(asked));
      await settle();
      return page.avatar !== first;
    };
    expect([await isNewAfter(false), await isNewAfter(true)]).toEqual([false, true]);
  });

  it('shows no data of the previous user after a change of user', async () => {
    const count = later();
    fakeApi({
      'ApiMemberUrl-Member-Get': () => ({ RealName: '许清和', Mobile: '138' }),
      'ApiAccountUrl-Message-GetCount': () => count.promise,
    });
    const agent = { Numbers: { AgentId: '31', TmcId: '21' } };
    logInAs('1004', agent);
    const { element } = render(MyPageDf);
    await expect.poll(() => element.textContent).toContain('账号: 138');
    runInZone(() => logInAs('1006', agent));
    count.resolve({ Count: 6 });
    await settle();
    expect(element.textContent).not.toMatch(/许清和|6/);
  });

  it.each<[string, string, Type<MyBasePage>?]>([
    ['机票', 'order-list?tabId=1'],
    ['火车票', 'order-list?tabId=2'],
    ['酒店', 'order-list?tabId=3'],
    ['用车', 'order-list?tabId=7'],
    ['证件管理', 'member-credential-list'],
    ['审批任务', 'approval-task'],
    ['联系我们', 'contact-us'],
    ['设置', 'account-setting'],
    ['Train', 'order-list?tabId=2', MyEnPage],
    ['Certificate management', 'member-credential-list', MyEnPage],
  ])('opens the page of the entry %s', async (name, address, page: Type<MyBasePage> = MyPageDf) => {
    const { element } = render(page);
    const isNamed = ({ textContent }: Element) => textContent?.trim() === name;
    runInZone(() => [...element.querySelectorAll<HTMLElement>('button, ion-item')].find(isNamed)?.click());
    await expect.poll(() => TestBed.inject(Router).url).toBe(`/${address}`);
  });
});
