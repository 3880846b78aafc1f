import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { BackButtonComponent } from '@app/shared/components/back-button/back-button.component';
import { vouchFor } from '@app/shared/links/outside-consent';
import { fakeShell } from '@testing/fakes';
import { render, settle } from '@testing/render';
import { OpenUrlPage } from './open-url.page';

describe('OpenUrlPage', () => {
  it('hands a payment to the in-app browser unchanged, and leaves when that is closed', async () => {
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
});
