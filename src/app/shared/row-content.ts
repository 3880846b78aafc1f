/**
 * Tracks the rows of a list that is renewed under its reader's eyes. What has not changed keeps its element, or the browser would
 * forget its height and scroll on. What has changed gets a new one: in one that the browser has translated, it would not show.
 */
export const contentOf = (row: unknown) =>
  // `variablesOf` adds the latter to records that have been used.
  JSON.stringify(row, (name, value: unknown) => (name === 'VariablesJsonObj' ? undefined : value));
