import { page } from 'vitest/browser';
import { flightSearch } from '@testing/flights';
import { runInZone, render } from '@testing/render';
import { FlightFilterCondition } from '../../models/flight-filter.models';
import { isFiltered } from '../../rules/flight-filter';
import { FlyFilterComponent } from './fly-filter.component';

function openFilter(filterCondition: FlightFilterCondition) {
  const { element } = render(FlyFilterComponent, { filterCondition });
  const tap = (selector: string, text: string) =>
    vi.waitUntil(() => {
      const target = [...element.querySelectorAll<HTMLElement>(selector)].find((one) => one.textContent.includes(text));
      target?.click();
      return target;
    });
  return { tap };
}

describe('flight filter', () => {
  it('filters by the tapped departure time until the limit is removed', async () => {
    flightSearch();
    const filterCondition = FlightFilterCondition.init();
    const { tap } = openFilter(filterCondition);
    for (const [text, lower, upper] of [
      ['06:00-09:00', 6, 9],
      ['不限', 0, 24],
    ] as const) {
      await tap('ion-radio.hydrated', text);
      expect([filterCondition.takeOffTimeSpan, isFiltered(filterCondition)]).toEqual([{ lower, upper }, lower > 0]);
    }
  });

  it.each([
    [true, 'ion-radio', ['头等舱']],
    [false, 'ion-checkbox', ['公务舱', '头等舱']],
  ])('selects cabins until the reset (self-booker: %s, control: %s, selected: %j)', async (isSelf, line, ticked) => {
    flightSearch({ isSelf });
    const filterCondition = FlightFilterCondition.init();
    filterCondition.cabins = [
      { id: 2, label: '公务舱', isChecked: false },
      { id: 4, label: '头等舱', isChecked: false },
    ];
    const { tap } = openFilter(filterCondition);
    const tickedCabins = () => filterCondition.cabins.filter(({ isChecked }) => isChecked).map(({ label }) => label);

    await tap('[role="tab"]', '舱位');
    for (const cabin of ['公务舱', '头等舱']) await tap(`${line}.hydrated`, cabin);
    expect([tickedCabins(), isFiltered(filterCondition)]).toEqual([ticked, true]);
    for (const fares of ['直达', '协议']) await tap('ion-toggle.hydrated', fares);
    expect(filterCondition).toMatchObject({ onlyDirect: true, isAgreement: true });
    await tap('ion-button', '重置');
    expect([tickedCabins(), isFiltered(filterCondition)]).toEqual([[], false]);
  });

  it('is not marked as active when a change of day has removed all ticks', async () => {
    flightSearch();
    const filterCondition = FlightFilterCondition.init();
    Object.assign(filterCondition, { airCompanies: [{ id: 'BX', label: '北辰航空', isChecked: false }] });
    filterCondition.userOps.airCompanyOp = true;
    const { component } = render(FlyFilterComponent, { filterCondition });
    void component.onConfirm();
    expect(isFiltered(filterCondition)).toBe(false);
  });

  it('has no tab for aircraft types, and labels a type without a name with its code', async () => {
    flightSearch();
    const filterCondition = FlightFilterCondition.init();
    filterCondition.airTypes = [{ id: '738', label: '', isChecked: false }];
    const { component, element } = render(FlyFilterComponent, { filterCondition });
    runInZone(() => (component.tab = 'airTypeOp'));
    await page.getByRole('checkbox', { name: '738' }).click();
    expect(filterCondition.userOps.airTypeOp).toBe(true);
    expect(element.textContent).not.toContain('机型');
  });
});
