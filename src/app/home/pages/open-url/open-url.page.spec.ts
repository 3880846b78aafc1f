import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { BackButtonComponent } from '@app/shared/components/back-button/back-button.component';
import { vouchFor } from '@app/shared/links/outside-consent';
import { fakeApi } from '@testing/fake-api';
import { fakeShell } from '@testing/fakes';
import { runInZone, render, settle } from '@testing/render';
import { OpenUrlPage } from './open-url.page';

describe('OpenUrlPage', () => {
  it('opens a payment in the in-app browser with an unchanged address, and leaves when it is closed', async () => {
    const url = `https://a.example/home/Pay?Data=${encodeURIComponent('{"Key":"a&b+c%"}')}`;
    const browser = Object.assign(new EventTarget(), { close: vi.fn() });
    const open = vi.fn((_address: string) => browser);
    fakeShell({ inAppBrowser: { open } });
    const leave = vi.spyOn(BackButtonComponent.prototype, 'popToPrePage').mockResolvedValue();
    const router = TestBed.inject(Router);
    vouchFor(url);
    await router.navigate(['open-url'], { queryParams: { url, isOpenInAppBrowser: true } });

    const { component, element } = render(OpenUrlPage);
    await settle();
    expect(open.mock.calls.map(([address]) => address)).toEqual([`${url}&opentype=iframe`]);
    expect(element.querySelector('iframe')).toBeNull();

    browser.dispatchEvent(new Event('exit'));
    await expect.poll(() => leave).toHaveBeenCalledOnce();
    expect(component.canDeactivate()).toBe(true);
  });

  it("shows the server's own page in a frame, even if an unknown link asks for the in-app browser", async () => {
    const open = vi.fn();
    fakeShell({ inAppBrowser: { open } });
    fakeApi({ '/Home/ApiConfig': () => ({}) });
    vi.spyOn(AppHelper, 'getApiUrl').mockReturnValue('https://own.example');
    const url = 'https://oa.own.example/a';
    await TestBed.inject(Router).navigate(['open-url'], { queryParams: { url, isOpenInAppBrowser: true } });
    const { element } = render(OpenUrlPage);
    await expect.poll(() => element.querySelector('iframe')?.src).toContain(url);
    expect(open).not.toHaveBeenCalled();
  });

  it('opens the list and tab given in the link when the framed page is finished', async () => {
    vi.spyOn(AppHelper, 'getApiUrl').mockReturnValue('https://own.example');
    const goPathQueryParams = '{"tab":"已审任务"}';
    const queryParams = { url: 'https://own.example/task', goPath: 'approval-task', goPathQueryParams };
    const router = TestBed.inject(Router);
    await router.navigate(['open-url'], { queryParams });
    const { component } = render(OpenUrlPage);
    runInZone(() => component['onFrameBack'](true));
    await expect.poll(() => router.url).toMatch(/^\/approval-task/);
    expect(router.parseUrl(router.url).queryParams).toEqual({ goPathQueryParams });
  });
});
