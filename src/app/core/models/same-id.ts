/**
 * Compares ids or codes, which the server sends sometimes as numbers and sometimes as texts. A missing one is not equal to
 * another missing one: if it should be, compare with `String()`.
 */
export const isSameId = (one?: string | number, other?: string | number) =>
  one !== undefined && String(one) === String(other);
