/**
 * Tracks the rows of a list that is updated while the user reads it. An unchanged row keeps its element, so that the list does
 * not jump. A changed row gets a new one, because an element that the browser has translated would not show the change.
 */
export const contentOf = (row: unknown) =>
  // `variablesOf` adds this field to the records that it reads.
  JSON.stringify(row, (name, value: unknown) => (name === 'VariablesJsonObj' ? undefined : value));
