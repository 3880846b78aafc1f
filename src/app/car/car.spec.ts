import { TestBed } from '@angular/core/testing';
import { fakeApi } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { render } from '@testing/render';
import { handOffAddress, isVerified, soundMobiles } from './car-rules';
import { CarService } from './car.service';
import { RentalCarPage } from './pages/rental-car/rental-car.page';

const MOBILE = '13900001111';

describe('cars', () => {
  it('counts a verification for less than 48 hours', () => {
    const ages = [0, 172_799_999, 172_800_000];
    expect(ages.map((now) => isVerified({ [MOBILE]: 0 }, MOBILE, now))).toEqual([true, true, false]);
    expect(isVerified({}, 'constructor')).toBe(false);
    expect(soundMobiles({ [MOBILE]: 1, abc: 1 })).toEqual({});
  });

  it.each([
    ['https://a.example', 'https://a.example?lat_from=31.2&lng_from=121.5'],
    ['https://a.example?b=1', 'https://a.example?b=1&lat_from=31.2&lng_from=121.5'],
    ['https://a.example?lat_from=1', 'https://a.example?lat_from=1'],
  ])('adds the position to %s', (address, expected) =>
    expect(handOffAddress(address, { lat: 31.2, lng: 121.5 })).toBe(expected),
  );

  it('keeps a verified number from the next user, also when it is recorded late', async () => {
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

  it('offers the number that the account has now, not the one that it had', async () => {
    logInAs();
    for (const Mobile of [MOBILE, '13900002222']) {
      fakeApi({ 'ApiAccountUrl-Home-Get': () => ({ Mobile }) });
      const { component, element } = render(RentalCarPage);
      component.ionViewWillEnter();
      await expect.poll(() => element.querySelector<HTMLIonInputElement>('.mobile')?.value).toBe(Mobile);
    }
  });

  it('hands over to nothing but a web address', async () => {
    fakeDialogs();
    fakeApi({ 'TmcApiCarUrl-Car-VerifyStaff': () => 'javascript:alert(1)' });
    expect(await TestBed.inject(CarService).verifyStaff({ Mobile: MOBILE })).toBe('');
  });
});
