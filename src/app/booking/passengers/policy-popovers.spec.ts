import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { page } from 'vitest/browser';
import { FlightHotelTrainType } from '@app/shared/product-type';
import { fakeApi } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { runInZone } from '@testing/render';
import { NO_POLICY_FILTER, untouchedFilter } from './policy-filter';
import { PolicyPopovers } from './policy-popovers';

function popoversOf(BookType: string): PolicyPopovers {
  logInAs();
  const Policy = {
    TrainDescription: '限二等座。提前一天。',
    FlightDescription: '经济舱,9折以下',
    InternationalFlightDescription: '6小时以上可乘公务舱',
    HotelDescription: '每晚500元。',
    InternationalHotelDescription: '每晚900元。',
  };
  fakeApi({ 'HrApiUrl-Staff-Get': () => ({ BookType, Policy }) });
  return TestBed.inject(PolicyPopovers);
}

const confirm = () => page.getByRole('button', { name: '确定' }).click();

describe('the policy filter', () => {
  it.each([
    [['不过滤差标', 'Bob B*'], expect.objectContaining({ id: 'b', isFilterPolicy: true })],
    [['Bob B*', '不过滤差标'], NO_POLICY_FILTER],
  ])('returns the last of the taps %j without changing the entries', async (taps, result) => {
    const entries = [
      { id: 'a', credential: { Name: 'Ann', HideNumber: 'A*' }, isFilterPolicy: true },
      { id: 'b', credential: { Name: 'Bob', HideNumber: 'B*' } },
    ];
    const before = structuredClone(entries);
    const popovers = popoversOf('Secretary');
    const chosen = runInZone(() => popovers.chooseFilter(of(entries)));
    for (const name of taps) await page.getByRole('radio', { name }).click();
    await confirm();

    expect(await chosen).toEqual(result);
    expect(entries).toEqual(before);
  });

  it.each([
    ['the only passenger', [{ id: 'a', isFilterPolicy: true }], { id: 'a', isFilterPolicy: true }],
    [
      'the passenger who chooses again',
      [{ isFilterPolicy: true }, { isReselect: true }],
      { isReselect: true, isFilterPolicy: true },
    ],
    ['no change if one of several passengers is marked', [{ isFilterPolicy: true }, {}], undefined],
    ['no filter if no passenger is marked', [{}], NO_POLICY_FILTER],
  ])('defaults to %s', (_, entries, result) => {
    expect(untouchedFilter(entries)).toEqual(result);
  });
});

describe('the travel standard', () => {
  it.each([
    [FlightHotelTrainType.Train, ['限二等座', '提前一天']],
    [FlightHotelTrainType.Flight, ['经济舱', '9折以下']],
    [FlightHotelTrainType.InternationalFlight, ['6小时以上可乘公务舱']],
    [FlightHotelTrainType.Hotel, ['每晚500元']],
    [FlightHotelTrainType.HotelInternational, ['每晚900元']],
  ])('of product %i is shown to a self-booker with one rule on each line', async (product, rules) => {
    const popovers = popoversOf('Self');
    const closed = runInZone(() => popovers.showStandard(product));
    const lines = () => [...document.querySelectorAll('li')].map((line) => line.textContent);
    await expect.poll(lines).toEqual(rules);
    await confirm();
    await closed;
  });

  it('is not shown to a user who books for others', async () => {
    await popoversOf('Secretary').showStandard(FlightHotelTrainType.Train);
    expect(document.querySelector('ion-popover')).toBeNull();
  });
});
