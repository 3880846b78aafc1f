const PROTOCOL_FIELDS = new Set([
  'Url',
  'Method',
  'Data',
  'Token',
  'Sign',
  'Timestamp',
  'Ticket',
  'TicketName',
  'Domain',
  'Version',
  'Timeout',
  'LoadingMsg',
  'IsForward',
  'IsShowLoading',
  'IsShowMessage',
  'IsRedirctLogin',
  'IsRedirctNoAuthorize',
]);

/** In exactly these letters: a page may have a `url` or `method` in its own query. */
export const isProtocolField = (name: string) => PROTOCOL_FIELDS.has(name);

/**
 * A link must never put one of these into a request: with `Url` it could send the ticket and the password anywhere, and
 * many a server would take its `method` for ours.
 */
export const isProtocolFieldInAnyCase = (name: string) =>
  [...PROTOCOL_FIELDS].some((field) => field.toLowerCase() === name.toLowerCase());
