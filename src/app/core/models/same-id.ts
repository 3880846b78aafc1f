/**
 * The server sends an id or a code now as a number, now as a text. A missing one equals no other: where two missing ones
 * are the same, compare by `String()`.
 */
export const isSameId = (one?: string | number, other?: string | number) =>
  one !== undefined && String(one) === String(other);
