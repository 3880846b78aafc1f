import { FlightFilterCondition, FlightFilterList, FlightFilterOption } from '../models/flight-filter.models';
import { FlightCabinEntity, FlightCabinType, FlightSegmentEntity } from '../models/flight.models';
import { getHHmm } from './flight-times';

const OFFERED_CABINS = [FlightCabinType.Y, FlightCabinType.SeniorY, FlightCabinType.C, FlightCabinType.F];

export const isFiltered = (condition?: FlightFilterCondition) =>
  !!condition && (condition.onlyDirect || condition.isAgreement || Object.values(condition.userOps).includes(true));

/** A copy to edit: it shares no list, option or time span with the original. */
export function copyCondition({ fromCity, toCity, ...own }: FlightFilterCondition): FlightFilterCondition {
  return { ...structuredClone(own), fromCity, toCity };
}

const tickedIds = (options: FlightFilterOption[]) => options.filter((option) => option.isChecked).map(({ id }) => id);

function leavesWithin({ lower, upper }: FlightFilterCondition['takeOffTimeSpan'], flight: FlightSegmentEntity) {
  const [hour, minute] = getHHmm(flight.TakeoffTime).split(':').map(Number);
  return hour >= Number(lower) && hour * 60 + minute <= Number(upper) * 60;
}

/** The flight with the cabins of the ticked types; with all of them while none is ticked. */
export function filterByCabins(flight: FlightSegmentEntity, condition: FlightFilterCondition): FlightSegmentEntity {
  const types = tickedIds(condition.cabins).map(Number);
  if (!types.length) return flight;
  return { ...flight, Cabins: (flight.Cabins ?? []).filter((cabin) => types.includes(Number(cabin.Type))) };
}

/** The flights that pass every filter. Ticked cabin types remove no flight: they cut its cabins. */
export function filterFlightSegmentsByConditions(
  flights: FlightSegmentEntity[],
  condition?: FlightFilterCondition,
): FlightSegmentEntity[] {
  if (!condition) return flights;
  const ticks = [
    ['FromAirport', tickedIds(condition.fromAirports)],
    ['ToAirport', tickedIds(condition.toAirports)],
    ['Airline', tickedIds(condition.airCompanies)],
    ['PlaneType', tickedIds(condition.airTypes)],
  ] as const;
  const passing = flights.filter(
    (flight) =>
      ticks.every(([field, ids]) => !ids.length || ids.includes(flight[field])) &&
      leavesWithin(condition.takeOffTimeSpan, flight) &&
      !(condition.onlyDirect && flight.IsStop) &&
      (!condition.isAgreement || flight.IsAgreement),
  );
  return passing.map((flight) => filterByCabins(flight, condition));
}

export interface FilterLabels {
  cabin?: (cabin: FlightCabinEntity) => string | undefined;
  airline?: (flight: FlightSegmentEntity) => string | undefined;
}

function distinct(options: Omit<FlightFilterOption, 'isChecked'>[], key: 'id' | 'label' = 'id'): FlightFilterOption[] {
  const firsts = new Map<unknown, FlightFilterOption>();
  for (const option of options) if (!firsts.has(option[key])) firsts.set(option[key], { ...option, isChecked: false });
  return [...firsts.values()];
}

/** The options of the five filter lists, not ticked, in the order in which they first occur. */
export function filterOptionsOf(
  flights: readonly FlightSegmentEntity[],
  { cabin = ({ TypeName }) => TypeName, airline = ({ AirlineName }) => AirlineName }: FilterLabels = {},
): Pick<FlightFilterCondition, FlightFilterList> {
  const cabins = flights.flatMap((flight) => flight.Cabins ?? []).map((one) => ({ id: one.Type, label: cabin(one) }));
  return {
    cabins: distinct(cabins, 'label').filter(({ id }) => OFFERED_CABINS.includes(Number(id))),
    airTypes: distinct(flights.map((one) => ({ id: one.PlaneType, label: one.PlaneTypeDescribe }))),
    airCompanies: distinct(flights.map((one) => ({ id: one.Airline, label: airline(one), icon: one.AirlineSrc }))),
    fromAirports: distinct(flights.map((one) => ({ id: one.FromAirport, label: one.FromAirportName }))),
    toAirports: distinct(flights.map((one) => ({ id: one.ToAirport, label: one.ToAirportName }))),
  };
}
