import { TestBed } from '@angular/core/testing';
import { Overlays } from '@app/core/overlay/overlays';
import { fakeDialogs } from '@testing/fakes';
import { GO_DAY, POLICY, flightOn, flightSearch, traveller } from '@testing/flights';
import { render } from '@testing/render';
import { FlightPolicy } from '../../models/flight.models';
import { SelectedFlightBookInfosPage } from './selected-flight-bookinfos.page';

describe('the chosen flights', () => {
  it('show the policy text of each passenger, and offer a cheaper flight only where the policy names one', async () => {
    const { service, api, choose, chosen } = flightSearch({ isSelf: false });
    for (const id of ['a', 'b'])
      service.addPassengerBookInfo(
        traveller(id, { Policy: { FlightLegalTip: `${id}合规`, FlightIllegalTip: `${id}超标` } }),
      );
    const verdict = { Id: '7', FlightNo: 'GO1', IsAllowBook: true };
    api.methods[POLICY] = () => [
      // The ids of cabins are only unique within a flight.
      { PassengerKey: 'a', FlightPolicies: [{ ...verdict, FlightNo: 'GO2', IsAllowBook: false }, verdict] },
      {
        PassengerKey: 'b',
        FlightPolicies: [
          {
            ...verdict,
            Rules: ['有更低价'],
            LowerSegment: { ...flightOn(GO_DAY, 'GO2'), LowerSegmentFlightLowerFare: '90' },
          },
        ],
      },
    ];
    await choose('GO1');
    const { component, element } = render(SelectedFlightBookInfosPage);
    const [first, second] = [...element.querySelectorAll('section')].map((section) => section.textContent);
    expect(first).toMatch(/GO1.*税费:￥90.*a合规/s);
    expect(first).not.toContain('更低价');
    expect(second).toMatch(/GO1.*有更低价.*b超标.*90分钟内有更低价航班:\s*GO2\s*08:00/s);

    vi.spyOn(TestBed.inject(Overlays), 'openModal').mockImplementation(
      async (_, inputs) => (inputs as { policiedCabins: FlightPolicy[] }).policiedCabins[0],
    );
    element.querySelector<HTMLElement>('.cheaper')?.click();
    await vi.waitFor(() => expect(chosen()).toEqual(['GO1', 'GO2']));

    // Declined the first time. Then only the flight is removed, not the passenger.
    const { alerts } = fakeDialogs(false);
    for (const left of ['GO1', undefined]) {
      await component.remove(component.bookInfos[0].entry);
      expect(chosen()).toEqual([left, 'GO2']);
    }
    expect(alerts).toEqual(['确定删除该航班？', '确定删除该航班？']);
  });

  it('show no policy text during a ticket change', async () => {
    const { service, choose } = flightSearch({ isSelf: false });
    const holder = traveller('a', { Policy: { FlightLegalTip: '合规' } });
    service.setPassengerBookInfosSource([{ ...holder, exchangeInfo: {} }]);
    await choose('GO1');
    const { element } = render(SelectedFlightBookInfosPage);
    expect(element.textContent).toContain('GO1');
    expect(element.textContent).not.toContain('合规');
  });
});
