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

/** Case-sensitive, because a page may have a `url` or `method` in its own query. */
export const isProtocolField = (name: string) => PROTOCOL_FIELDS.has(name);

/**
 * A link must never set one of these fields in a request: with `Url` it could send the ticket and the password anywhere. Many
 * servers ignore the case, and would read the link's `method` as the app's `Method`.
 */
export const isProtocolFieldInAnyCase = (name: string) =>
  [...PROTOCOL_FIELDS].some((field) => field.toLowerCase() === name.toLowerCase());
