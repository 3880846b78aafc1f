import { TestBed } from '@angular/core/testing';
import { Overlays } from '@app/core/overlay/overlays';
import { TripType } from '@app/shared/calendar/calendar.models';
import { fakeDialogs } from '@testing/fakes';
import { BACK_DAY, DETAIL, GO_DAY, flightOn, flightSearch } from '@testing/flights';
import { FlightPolicy, FlightSegmentEntity } from '../models/flight.models';
import { fitsOtherLeg } from '../rules/cheaper-flight';

/** A self-booker has chosen GO1, the policy names a cheaper flight, and the user accepts the offered cabin. */
async function offered(cheaper: FlightSegmentEntity) {
  const search = flightSearch();
  await search.choose('GO1');
  const [entry] = search.service.getPassengerBookInfos();
  entry.bookInfo = { ...entry.bookInfo, lowerSegmentInfo: { lowestFlightSegment: cheaper } };
  vi.spyOn(TestBed.inject(Overlays), 'openModal').mockImplementation(
    async (_, inputs) => (inputs as { policiedCabins: FlightPolicy[] }).policiedCabins[0],
  );
  return { ...search, entry };
}

describe('the cheaper flight', () => {
  it('is chosen on its own day at its lowest fare, and can be followed by a return flight', async () => {
    const { alerts } = fakeDialogs();
    const { service, api, entry, open } = await offered(flightOn(GO_DAY, 'GO2'));
    service.setSearchFlightModelSource({ ...service.getSearchFlightModel(), Date: '2099-03-20' });
    await open('GO2');
    const fares = [900, 600, 1000].map((SalesPrice) => ({ FlightNumber: 'GO2', SalesPrice, Tax: 50 }));
    const ofAnotherFlight = { FlightNumber: 'GO3', SalesPrice: 300 };
    api.methods[DETAIL] = () => ({ FlightSegments: [{ Number: 'GO2' }], FlightFares: [...fares, ofAnotherFlight] });

    await service.offerCheaperFlight(entry);

    expect(api.sent(DETAIL).at(-1)).toMatchObject({ FlightNumber: 'GO2', Date: GO_DAY });
    const [{ bookInfo }] = service.getPassengerBookInfos();
    expect(bookInfo?.flightSegment).toMatchObject({ Number: 'GO2', TakeoffTime: `${GO_DAY} 08:00:00`, Tax: 50 });
    expect(bookInfo?.flightPolicy?.Cabin?.SalesPrice).toBe(600);
    expect(bookInfo?.originalBookInfo?.bookInfo?.flightSegment?.Number).toBe('GO1');

    await service.onSelectReturnTrip(BACK_DAY);
    expect(alerts).toEqual([]);
    expect(service.getSearchFlightModel()).toMatchObject({ FromCode: 'SHA', Date: BACK_DAY });
  });

  it.each([
    ['抵达', { ToAirport: 'SHA', ToAirportName: '虹桥' }],
    ['出发', { FromAirport: 'PKX', FromAirportName: '虹桥' }],
  ])('is not chosen when the user declines the different airport (%s)', async (end, airport) => {
    const dialogs = fakeDialogs(false);
    const { service, entry, chosen } = await offered(flightOn(GO_DAY, 'GO3', airport));

    expect(await service.offerCheaperFlight(entry)).toBe(false);

    expect(dialogs.alerts).toEqual([expect.stringMatching(`^${end}机场将由【.*】 变更为 【虹桥】，是否继续？$`)]);
    expect(chosen()).toEqual(['GO1']);
  });

  it('is not offered as a return flight when it leaves before the outbound flight arrives', async () => {
    const dialogs = fakeDialogs();
    const { service } = await offered(flightOn(GO_DAY, 'GO2'));
    const lowestFlightSegment = flightOn(GO_DAY, 'BACK2');

    await service.offerCheaperFlightInPlaceOf({
      tripType: TripType.returnTrip,
      flightPolicy: { LowerSegment: lowestFlightSegment },
      lowerSegmentInfo: { lowestFlightSegment },
    });

    expect(dialogs.alerts).toEqual([]);
  });

  it.each([
    ['10:59', false],
    ['11:00', true],
  ])('is possible as a return flight at %s after an arrival at 10:00: %s, also from another airport', (time, fits) => {
    const go = { bookInfo: { tripType: TripType.departureTrip, flightSegment: flightOn(GO_DAY, 'GO1') } };
    const lowestFlightSegment = flightOn(GO_DAY, 'BACK2', { FromAirport: 'SHA', TakeoffTime: `${GO_DAY} ${time}:00` });
    expect(fitsOtherLeg({ tripType: TripType.returnTrip, lowerSegmentInfo: { lowestFlightSegment } }, [go])).toBe(fits);
  });
});
