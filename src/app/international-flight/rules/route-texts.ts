import { Figure } from '@app/flight/models/flight.models';
import {
  FareRuleInfo,
  FlightFareRule,
  FlightRouteEntity,
  InternationalFlightSegment,
} from '../international-flight.models';

/** An airport's local time as "HH:mm". */
export const getTime = (time = '') => time.slice(11, 16);

/** The key of the text for a transfer, a stop, or a non-stop flight. */
export function wayOf({ isTransfer, fromSegment }: FlightRouteEntity): 'turningPoint' | 'isStop' | 'directFly' {
  if (isTransfer) return 'turningPoint';
  return fromSegment?.IsStop || fromSegment?.StopCities?.length ? 'isStop' : 'directFly';
}

/** The change before a flight, if any: of the airport or of the terminal. "T2" and "2" are the same terminal. */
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

/** The bags beside the fares already have a text. */
export function bagRows({ FlightFares = [], FlightFareRules = [] }: FareRuleInfo): BagRow[] {
  const bagsOf = (rules: FlightFareRule[] = []) => rules.flatMap(({ Bags = [] }) => Bags);
  const underFares = FlightFares.flatMap((fare) => bagsOf(fare.FlightFareRules)).map((bag) => ({
    FlightNumber: bag.FlightNumber,
    BagInfo: allowance('可携带', bag.AllowedPieces, bag.AllowedWeight, bag.AllowedWeightUnit),
    freebginfo: allowance('可免费携带', bag.FreeAllowedPieces, bag.FreeAllowedWeight, bag.FreeAllowedWeightUnit),
  }));
  return [...underFares, ...bagsOf(FlightFareRules)];
}
