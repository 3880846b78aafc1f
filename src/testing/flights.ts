import { TestBed } from '@angular/core/testing';
import { FlightService } from '@app/flight/flight.service';
import { FlightCabinEntity, FlightSegmentEntity } from '@app/flight/models/flight.models';
import { TrafficlineEntity } from '@app/tmc/models/place.models';
import { StaffEntity } from '@app/tmc/models/staff.models';
import { StaffService } from '@app/tmc/staff.service';
import { TmcService } from '@app/tmc/tmc.service';
import { fakeApi } from './fake-api';
import { logInAs } from './fakes';

export const LIST = 'TmcApiFlightUrl-Home-Index';
export const DETAIL = 'TmcApiFlightUrl-Home-Detail';
export const POLICY = 'TmcApiFlightUrl-Home-NewPolicy';
export const GO_DAY = '2099-03-12';
export const BACK_DAY = '2099-03-14';

function place(Code: string, AirportCityCode: string, CityName: string, Tag = 'Airport'): TrafficlineEntity {
  return { Id: Tag + Code, Code, AirportCityCode, CityName, Tag, Name: CityName, Nickname: CityName };
}

export const places = {
  beijing: place('BJS', 'BJS', '北京', 'AirportCity'),
  shanghai: place('SHA', 'SHA', '上海', 'AirportCity'),
  capital: place('PEK', 'BJS', '北京'),
  pudong: place('PVG', 'SHA', '上海'),
};

/** Leaves at 08:00 and lands at 10:00. */
export function flightOn(day: string, Number: string, more: FlightSegmentEntity = {}): FlightSegmentEntity {
  const times = { TakeoffTime: `${day} 08:00:00`, ArrivalTime: `${day} 10:00:00` };
  return { Number, ...times, FromAirport: 'PEK', ToAirport: 'PVG', LowestFare: '800', ...more };
}

export const traveller = (AccountId: string, more: StaffEntity = {}) => ({
  passenger: { AccountId, Policy: {}, ...more },
  credential: { Surname: '客', Givenname: AccountId, HideNumber: '110101****', Number: '11010119900312' },
});

/**
 * A logged-in booker who searches 北京 to 上海. Each way has two flights with one cabin each.
 * Verdicts name the cabin's id as text, though it came as a number.
 * `refused`, `over` and `unjudged` hold the account ids that the policy refuses, warns or says nothing about.
 */
export function flightSearch({ isSelf = true, isRoundTrip = false, isAgent = false } = {}) {
  logInAs();
  const [staffService, tmcService] = [TestBed.inject(StaffService), TestBed.inject(TmcService)];
  vi.spyOn(staffService, 'isSelfBookType').mockResolvedValue(isSelf);
  vi.spyOn(staffService, 'getStaff').mockResolvedValue({ AccountId: '1001', Policy: {} });
  vi.spyOn(tmcService, 'isAgent', 'get').mockReturnValue(isAgent);
  vi.spyOn(tmcService, 'getDomesticAirports').mockResolvedValue(Object.values(places));
  vi.spyOn(tmcService, 'getPassengerCredentials').mockImplementation(async (ids) =>
    Object.fromEntries(ids.map((id) => [id, [traveller(id).credential]])),
  );
  const [refused, over, unjudged] = [new Set<string>(), new Set<string>(), new Set<string>()];
  const back = { FromAirport: 'PVG', ToAirport: 'PEK' };
  const api = fakeApi({
    [LIST]: ({ Date, FromCode }: Record<string, string>) => ({
      FlightSegments:
        FromCode === 'SHA'
          ? [flightOn(Date, 'BACK1', back), flightOn(Date, 'BACK2', { ...back, FromAirport: 'SHA' })]
          : [flightOn(Date, 'GO1'), flightOn(Date, 'GO2')],
    }),
    [DETAIL]: ({ FlightNumber }: Record<string, string>) => ({
      FlightSegments: [{ Number: FlightNumber, LowestFare: '800', Tax: '90' }],
      FlightFares: [{ Id: 7, FlightNumber, Code: 'Y', TypeName: '经济舱', SalesPrice: '800' }],
    }),
    [POLICY]: ({ Flights, Passengers }: Record<string, string>) =>
      Passengers.split(',')
        .filter((id) => !unjudged.has(id))
        .map((PassengerKey) => ({
          PassengerKey,
          FlightPolicies: JSON.parse(Flights).FlightFares.map(({ Id, FlightNumber }: FlightCabinEntity) => ({
            Id: String(Id),
            FlightNo: FlightNumber,
            IsAllowBook: !refused.has(PassengerKey),
            Rules: over.has(PassengerKey) ? ['票价高于9折'] : [],
          })),
        })),
  });

  const service = TestBed.inject(FlightService);
  const route = { fromCity: places.beijing, toCity: places.shanghai, Date: GO_DAY, BackDate: BACK_DAY, isRoundTrip };
  service.setSearchFlightModelSource({ ...service.getSearchFlightModel(), ...route });

  /** Lists the current search and opens a flight, as the list page does. */
  async function open(number: string) {
    await service.getFlightJourneyDetailListAsync(true);
    const [flight] = service.getTotalFlySegments().filter(({ Number }) => Number === number);
    await service.initFlightSegmentCabins(flight);
    await service.initFlightSegmentCabinsPolicy();
    return flight;
  }

  async function choose(number: string) {
    const flight = await open(number);
    return service.addOrReplaceSegmentInfo(flight.Cabins?.[0] ?? {}, flight);
  }

  /** The flight number of each entry. */
  const chosen = () => service.getPassengerBookInfos().map((entry) => entry.bookInfo?.flightSegment?.Number);

  return { service, api, refused, over, unjudged, open, choose, chosen };
}
