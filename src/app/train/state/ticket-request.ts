/** The railway's system answers slowly about issued tickets. */
export const TICKET_REQUEST = { Version: '2.0', Timeout: 60, IsShowLoading: true };
