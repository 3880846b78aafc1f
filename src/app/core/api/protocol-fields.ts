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

/** A link must never set one of these: with `Url` it could send the ticket and the password anywhere. */
export const isProtocolField = (name: string) => PROTOCOL_FIELDS.has(name);

export const isProtocolFieldInAnyCase = (name: string) =>
  [...PROTOCOL_FIELDS].some((field) => field.toLowerCase() === name.toLowerCase());
