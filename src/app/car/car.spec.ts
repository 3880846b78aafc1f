import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { BackButtonComponent } from '@app/shared/components/back-button/back-button.component';
import { vouchFor } from '@app/shared/links/outside-consent';
import { fakeApi, later, refusal } from '@testing/fake-api';
import { fakeDialogs, fakeShell, logInAs } from '@testing/fakes';
import { render, settle } from '@testing/render';
import { handOffAddress, isVerified, validMobiles } from './car-rules';
import { CarService } from './car.service';
import { OpenRentalCarPage } from './pages/open-rental-car/open-rental-car.page';
import { RentalCarPage } from './pages/rental-car/rental-car.page';

const RIDE = 'TmcApiCarUrl-Car-VerifyStaff';
const MOBILE = '13900001111';

describe('cars', () => {
  it('accepts a verification for less than 48 hours', () => {
    const ages = [0, 172_799_999, 172_800_000];
    expect(ages.map((now) => isVerified({ [MOBILE]: 0 }, MOBILE, now))).toEqual([true, true, false]);
    expect(isVerified({}, 'constructor')).toBe(false);
    expect(validMobiles({ [MOBILE]: 1, abc: 1 })).toEqual({});
  });

  it.each([
    ['https://a.example', 'https://a.example?lat_from=31.2&lng_from=121.5'],
    ['https://a.example?b=1', 'https://a.example?b=1&lat_from=31.2&lng_from=121.5'],
    ['https://a.example?lat_from=1', 'https://a.example?lat_from=1'],
  ])('adds the position to %s', (address, expected) =>
    expect(handOffAddress(address, { lat: 31.2, lng: 121.5 })).toBe(expected),
  );

  it('does not share a verified number with the next user, even if it is stored late', async () => {
    const service = TestBed.inject(CarService);
    logInAs('1001');
    await service.addVerifiedMobile(MOBILE);
    const late = service.addVerifiedMobile('13900002222');
    logInAs('1002');
    await late;
    expect(await service.getLocalMobiles()).toEqual({});
    logInAs('1001');
    expect(await service.checkIfMobileIsVerified(MOBILE)).toBe(true);
  });

  it('shows the current number of the account after a change', async () => {
    logInAs();
    for (const Mobile of [MOBILE, '13900002222']) {
      fakeApi({ 'ApiAccountUrl-Home-Get': () => ({ Mobile }) });
      const { component, element } = render(RentalCarPage);
      component.ionViewWillEnter();
      await expect.poll(() => element.querySelector<HTMLIonInputElement>('.mobile')?.value).toBe(Mobile);
    }
  });

  it('orders a ride for another number only with the right code, which is valid for two days', async () => {
    vi.useFakeTimers({ toFake: ['Date'] });
    const { alerts } = fakeDialogs();
    logInAs();
    const api = fakeApi({
      'ApiAccountUrl-Home-Get': () => ({ Mobile: MOBILE }),
      '/Home/ValidateIdentityMobileCode': ({ MobileCode }: Record<string, string>) =>
        MobileCode === '1234' || refusal('验证码错误'),
      [RIDE]: () => refusal('用车额度不足'),
    });
    const { component: page } = render(RentalCarPage);
    page.ionViewWillEnter();
    await expect.poll(() => page['mobile']).toBe(MOBILE);
    const ridesAfter = async (verifySmsCode: string) => {
      Object.assign(page, { mobile: '13900002222', verifySmsCode });
      await page['validateCode']();
      await page['onRentalCar']();
      return api.sent(RIDE).map(({ Mobile }) => Mobile);
    };
    expect([await ridesAfter('4321'), alerts]).toEqual([[], ['验证码错误']]);
    expect(await ridesAfter('1234')).toEqual(['13900002222']);
    vi.setSystemTime(Date.now() + 48 * 3_600_000);
    expect(await ridesAfter('')).toHaveLength(1);
  });

  it('opens no ride if the user leaves the page before the response', async () => {
    logInAs();
    const [ride, open] = [later(), vi.spyOn(AppHelper, 'redirect').mockReturnValue()];
    const api = fakeApi({ 'ApiAccountUrl-Home-Get': () => ({ Mobile: MOBILE }), [RIDE]: () => ride.promise });
    const { component: page } = render(RentalCarPage);
    page.ionViewWillEnter();
    await expect.poll(() => page['mobile']).toBe(MOBILE);
    const ordering = page['onRentalCar']();
    await vi.waitFor(() => expect(api.sent(RIDE)).toHaveLength(1));
    page.ionViewWillLeave();
    ride.resolve('https://rides.example');
    await ordering;
    expect(open).not.toHaveBeenCalled();
  });

  it('opens the ride-hailing page again if the user closed it by mistake, or else leaves', async () => {
    const url = 'https://rides.example/';
    const browser = Object.assign(new EventTarget(), { close: () => undefined });
    const open = vi.fn((_address: string) => browser);
    fakeShell({ inAppBrowser: { open } });
    const { alerts } = fakeDialogs(false, true);
    const leave = vi.spyOn(BackButtonComponent.prototype, 'popToPrePage').mockResolvedValue();
    const router = TestBed.inject(Router);
    vouchFor(url);
    await router.navigate(['open-rental-car'], { queryParams: { url } });
    const { component: page } = render(OpenRentalCarPage);
    await page.ionViewDidEnter();
    browser.dispatchEvent(new Event('exit'));
    await expect.poll(() => open.mock.calls.map(([address]) => address)).toEqual([url, url]);
    expect(leave).not.toHaveBeenCalled();
    await settle();
    browser.dispatchEvent(new Event('exit'));
    await expect.poll(() => leave).toHaveBeenCalledOnce();
    expect(alerts).toEqual(Array(2).fill('是否退出当前页面？'));
  });

  it.each([
    ['opens nothing but a web address', 'javascript:alert(1)', '无法打开用车页面，请稍后重试'],
    ['shows why a ride is refused', refusal('用车额度不足'), '用车额度不足'],
  ])('%s', async (_, answer, told) => {
    const { alerts } = fakeDialogs();
    fakeApi({ [RIDE]: () => answer });
    expect([await TestBed.inject(CarService).verifyStaff({ Mobile: MOBILE }), alerts]).toEqual(['', [told]]);
  });
});
