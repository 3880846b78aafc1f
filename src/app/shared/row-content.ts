/**
 * Tracks the rows of a list that is updated while the user reads it. An unchanged row keeps its element, or else the browser
 * would forget its height and scroll. A changed row gets a new one, because a translated element does not show the change.
 */
export const contentOf = (row: unknown) =>
  // `variablesOf` adds this field to a record when it is used.
  JSON.stringify(row, (name, value: unknown) => (name === 'VariablesJsonObj' ? undefined : value));
