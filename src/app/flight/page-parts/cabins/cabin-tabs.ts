import { FlightPolicy } from '../../models/flight.models';

export type CabinTab = 'normal' | 'others';

// The server's Chinese name decides, in every language.
const isEconomy = ({ Cabin }: FlightPolicy) => !!Cabin?.TypeName?.includes('经济');

/** Economy and the rest, each from the cheapest up. */
export function cabinTabs(rows: readonly FlightPolicy[]): Record<CabinTab, FlightPolicy[]> {
  const sorted = rows
    .filter((row) => row.Cabin)
    .sort((one, other) => Number(one.Cabin?.SalesPrice ?? Infinity) - Number(other.Cabin?.SalesPrice ?? Infinity));
  return { normal: sorted.filter(isEconomy), others: sorted.filter((row) => !isEconomy(row)) };
}
