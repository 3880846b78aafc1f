import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { fakeApi, later } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { inApp, render, settle } from '@testing/render';
import { addVersionToUrl } from '@app/core/routing/version-mark';
import { MyPageDf } from './my.page';

describe('the user’s own tab', () => {
  it.each([
    ['', ''],
    ['/a.png', '/a.png?v=5'],
    ['/a.png?v=1', '/a.png?v=5'],
    ['/a.png?v=1&sign=a%2Fb', '/a.png?sign=a%2Fb&v=5'],
  ])('asks for the avatar "%s" as "%s"', (address, versioned) => {
    expect(addVersionToUrl(address, 5)).toBe(versioned);
  });

  it('shows the next user nothing that was asked for the last', async () => {
    const count = later();
    fakeApi({
      'ApiMemberUrl-Member-Get': () => ({ RealName: '许清和', Mobile: '138' }),
      'ApiAccountUrl-Message-GetCount': () => count.promise,
    });
    const agent = { Numbers: { AgentId: '31', TmcId: '21' } };
    logInAs('1004', agent);
    const { element } = render(MyPageDf);
    await expect.poll(() => element.textContent).toContain('账号: 138');
    inApp(() => logInAs('1006', agent));
    count.resolve({ Count: 6 });
    await settle();
    expect(element.textContent).not.toMatch(/许清和|6/);
  });

  it.each([
    ['机票', 1],
    ['火车票', 2],
    ['酒店', 3],
    ['用车', 7],
  ])('leads from %s to its orders', async (name, tabId) => {
    const { element } = render(MyPageDf);
    const isNamed = ({ textContent }: Element) => textContent?.trim() === name;
    inApp(() => [...element.querySelectorAll<HTMLElement>('button, ion-item')].find(isNamed)?.click());
    await expect.poll(() => TestBed.inject(Router).url).toBe(`/order-list?tabId=${tabId}`);
  });
});
