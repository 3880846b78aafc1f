// For lists and texts made of parts that may be missing.

type Maybe<T> = T | false | undefined | null | '' | 0;

export const present = <T>(...entries: Maybe<T>[]): T[] => entries.filter((entry): entry is T => !!entry);

export const inBrackets = (text?: string | false) => (text ? `(${text})` : '');

export const yuan = (amount?: number) => (amount === undefined || amount === null ? '' : `￥${amount}`);
