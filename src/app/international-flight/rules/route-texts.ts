import { Figure } from '@app/flight/models/flight.models';
import {
  FareRuleInfo,
  FlightFareRule,
  FlightRouteEntity,
  InternationalFlightSegment,
} from '../international-flight.models';

/** "HH:mm" of an airport's local time, as it came. */
export const getTime = (time = '') => time.slice(11, 16);

/** Names the text that says how a route leads to its end. */
export function wayOf({ isTransfer, fromSegment }: FlightRouteEntity): 'turningPoint' | 'isStop' | 'directFly' {
  if (isTransfer) return 'turningPoint';
  return fromSegment?.IsStop || fromSegment?.StopCities?.length ? 'isStop' : 'directFly';
}

/** What changes between a flight and the one before it. "T2" and "2" are the same terminal. */
export function transferWarning(
  before: InternationalFlightSegment | undefined,
  flight: InternationalFlightSegment,
): 'airport' | 'terminal' | undefined {
  if (!before) return undefined;
  if (before.ToAirportName !== flight.FromAirportName) return 'airport';
  const [arrival, departure] = [before.ToTerminal, flight.FromTerminal].map((name) =>
    String(name ?? '').replace('T', ''),
  );
  return arrival === departure ? undefined : 'terminal';
}

/** Markup, not yet sanitised, with a line for each sentence and each numbered clause. */
export function ruleText(explain = ''): string {
  const sentences = explain.split('。').map((sentence) => sentence.trim().replace(/\d+\.|（\d+）/g, '<br>$&'));
  return sentences.map((sentence) => sentence.replace(/^<br>/, '')).join('<br>');
}

function allowance(verb: string, pieces?: Figure, weight?: Figure, unit = ''): string {
  if (Number(pieces)) return `${verb}件数${pieces}`;
  return weight ? `${verb}重量${weight},重量单位${unit}` : '';
}

export interface BagRow {
  FlightNumber?: string;
  BagInfo?: string;
  freebginfo?: string;
}

/** The bags beside the fares come with their own text. */
export function bagRows({ FlightFares = [], FlightFareRules = [] }: FareRuleInfo): BagRow[] {
  const bagsOf = (rules: FlightFareRule[] = []) => rules.flatMap(({ Bags = [] }) => Bags);
  const underFares = FlightFares.flatMap((fare) => bagsOf(fare.FlightFareRules)).map((bag) => ({
    FlightNumber: bag.FlightNumber,
    BagInfo: allowance('可携带', bag.AllowedPieces, bag.AllowedWeight, bag.AllowedWeightUnit),
    freebginfo: allowance('可免费携带', bag.FreeAllowedPieces, bag.FreeAllowedWeight, bag.FreeAllowedWeightUnit),
  }));
  return [...underFares, ...bagsOf(FlightFareRules)];
}
