import { FilterChoice, FlightRouteEntity, IFilterCondition, SortState } from '../international-flight.models';
import { wayOf } from './route-texts';

export const isTimeFiltered = ({ timeSpan }: IFilterCondition) => timeSpan.lower > 0 || timeSpan.upper < 24;

export function isFiltered(condition: IFilterCondition): boolean {
  const { isDirectFly, airComponies, fromAirports, toAirports } = condition;
  const choices = [...airComponies, ...fromAirports, ...toAirports];
  return isDirectFly || isTimeFiltered(condition) || choices.some(({ isChecked }) => isChecked);
}

function distinct<Choice extends { label?: string }>(choices: Choice[]): (Choice & FilterChoice)[] {
  const byLabel = new Map<string, Choice & FilterChoice>();
  for (const choice of choices) {
    const { label } = choice;
    if (label && !byLabel.has(label)) byLabel.set(label, { ...choice, label, isChecked: false });
  }
  return [...byLabel.values()];
}

/** Offers the airlines and airports of these routes, and filters nothing. */
export function conditionFor(routes: readonly FlightRouteEntity[] = []): IFilterCondition {
  const firsts = routes.flatMap(({ fromSegment }) => fromSegment ?? []);
  const lasts = routes.flatMap(({ toSegment }) => toSegment ?? []);
  return {
    price: 'none',
    time: 'none',
    timeSpan: { lower: 0, upper: 24 },
    isDirectFly: false,
    airComponies: distinct(firsts.map(({ AirlineName, AirlineSrc }) => ({ label: AirlineName, logoPic: AirlineSrc }))),
    fromAirports: distinct(
      firsts.map(({ FromAirport, FromAirportName, FromCityName, FromTerminal }) => {
        return { label: FromAirportName, FromAirport, FromAirportName, FromCityName, FromTerminal };
      }),
    ),
    toAirports: distinct(
      lasts.map(({ ToAirport, ToAirportName, ToCityName, ToTerminal }) => {
        return { label: ToAirportName, ToAirport, ToAirportName, ToCityName, ToTerminal };
      }),
    ),
  };
}

function admits(choices: readonly FilterChoice[], name?: string): boolean {
  const checked = choices.filter(({ isChecked }) => isChecked);
  return !checked.length || checked.some(({ label }) => label === name);
}

/** Only hours are compared: 12:59 is within a span that ends at 12. */
export function filterByCondition(routes: readonly FlightRouteEntity[], condition: IFilterCondition) {
  const { fromAirports, toAirports, airComponies, isDirectFly, timeSpan } = condition;
  return routes.filter((route) => {
    const { fromSegment, toSegment, FirstTime } = route;
    const hour = parseInt((fromSegment?.TakeoffTime || FirstTime || '').slice(11, 13), 10);
    return (
      admits(fromAirports, fromSegment?.FromAirportName) &&
      admits(toAirports, toSegment?.ToAirportName) &&
      admits(airComponies, fromSegment?.AirlineName) &&
      (!isDirectFly || wayOf(route) === 'directFly') &&
      (!isTimeFiltered(condition) || (hour >= timeSpan.lower && hour <= timeSpan.upper))
    );
  });
}

const SORT_KEYS = {
  time: ({ fromSegment }: FlightRouteEntity) => Number(fromSegment?.TakeoffTimeStamp),
  price: ({ minPriceFlightFare }: FlightRouteEntity) => Number(minPriceFlightFare?.TicketPrice),
};

/** Routes that lack the key come last. */
export function sortRoutes(routes: readonly FlightRouteEntity[], by: keyof typeof SORT_KEYS, order: SortState) {
  const keyOf = SORT_KEYS[by];
  const sign = order === 'desc' ? -1 : 1;
  const hasKey = (route: FlightRouteEntity) => !Number.isNaN(keyOf(route));
  const sorted = routes.filter(hasKey).sort((one, other) => sign * (keyOf(one) - keyOf(other)));
  return [...sorted, ...routes.filter((route) => !hasKey(route))];
}
