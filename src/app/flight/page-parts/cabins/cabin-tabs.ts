import { FlightPolicy } from '../../models/flight.models';

export type CabinTab = 'normal' | 'others';

// Compares the server's Chinese name, whatever the language of the app.
const isEconomy = ({ Cabin }: FlightPolicy) => !!Cabin?.TypeName?.includes('经济');

/** The economy cabins and the others, each sorted by price. */
export function cabinTabs(rows: readonly FlightPolicy[]): Record<CabinTab, FlightPolicy[]> {
  const sorted = rows
    .filter((row) => row.Cabin)
    .sort((one, other) => Number(one.Cabin?.SalesPrice ?? Infinity) - Number(other.Cabin?.SalesPrice ?? Infinity));
  return { normal: sorted.filter(isEconomy), others: sorted.filter((row) => !isEconomy(row)) };
}
