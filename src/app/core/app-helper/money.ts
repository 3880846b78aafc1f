/** The server sends amounts as numbers or as texts; a missing one counts as 0. */
export type Amount = number | string | null | undefined;

// Amounts are calculated as integers with this many decimal places, so that 0.1 + 0.2 is 0.3.
const PLACES = 30;
const ONE = 10n ** BigInt(PLACES);

function toUnits(value: number): bigint {
  const [mantissa, exponent] = value.toExponential().split('e');
  const [whole, fraction = ''] = mantissa.split('.');
  const shift = BigInt(PLACES + Number(exponent) - fraction.length);
  const digits = BigInt(whole + fraction);
  return shift < 0n ? digits / 10n ** -shift : digits * 10n ** shift;
}

const toNumber = (units: bigint) => Number(`${units}e-${PLACES}`);
const numbers = (...amounts: Amount[]) => amounts.map((amount) => Number(amount ?? 0));

export function add(...amounts: Amount[]): number {
  const values = numbers(...amounts);
  if (!values.every(Number.isFinite)) return values.reduce((sum, value) => sum + value);
  return toNumber(values.reduce((sum, value) => sum + toUnits(value), 0n));
}

export function multiply(a: Amount, b: Amount): number {
  const [x, y] = numbers(a, b);
  return Number.isFinite(x * y) ? toNumber((toUnits(x) * toUnits(y)) / ONE) : x * y;
}

export function div(a: Amount, b: Amount): number {
  const [x, y] = numbers(a, b);
  const divisor = Number.isFinite(x) && Number.isFinite(y) && toUnits(y);
  return divisor ? toNumber((toUnits(x) * ONE) / divisor) : x / y;
}
