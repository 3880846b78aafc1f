import BigNumber from 'bignumber.js';

/** The server sends amounts as numbers or as texts; a missing one counts as 0. */
export type Amount = number | string | null | undefined;

const decimal = (amount: Amount) => new BigNumber(Number(amount ?? 0));

export const add = (...amounts: Amount[]): number =>
  amounts.reduce((sum, amount) => sum.plus(decimal(amount)), decimal(0)).toNumber();

export const multiply = (a: Amount, b: Amount): number => decimal(a).times(decimal(b)).toNumber();

export const div = (a: Amount, b: Amount): number => decimal(a).div(decimal(b)).toNumber();
