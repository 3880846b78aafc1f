/** The server sends an id now as a number, now as a text. */
export const isSameId = (one?: string | number, other?: string | number) =>
  one !== undefined && String(one) === String(other);
