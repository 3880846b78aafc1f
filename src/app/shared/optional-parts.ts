// For lists and texts made of parts that may be missing.

type Maybe<T> = T | false | undefined | null | '' | 0;

export const present = <T>(...entries: Maybe<T>[]): T[] => entries.filter((entry): entry is T => !!entry);

export const inBrackets = (text?: string | false) => (text ? `(${text})` : '');

/** The server sends 0 or "0" if it has no value. */
export const figure = <T extends number | string>(value?: T): T | undefined =>
  Number(value) === 0 ? undefined : value;

export const yuan = (amount?: number) => (amount === undefined || amount === null ? '' : `￥${amount}`);
