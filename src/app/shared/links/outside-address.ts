import { withTimeout } from '@app/core/async/timers';
import { isWebAddress } from '@app/core/routing/paths';
import { shownAddress } from '@app/core/routing/web-address';
import { isOwnPage } from './own-server';

const FETCH_PATIENCE = 8000;
/** For a foreign http address, which is requested by https: its host may not support https and never respond. */
const UPGRADE_PATIENCE = 2000;

/** Whether the app can load the address. Most outside sites refuse requests from other origins, so they fail this test. */
export async function canFetch(address: string): Promise<boolean> {
  if (!isWebAddress(address)) return false;
  const mayLackHttps = shownAddress(address) !== address && !(await isOwnPage(address));
  return !!(await answerOf(address, 'cors', mayLackHttps ? UPGRADE_PATIENCE : FETCH_PATIENCE))?.ok;
}

/** Whether the host may respond to a browser although it does not let the app read the response. */
export async function isUnreadable(address: string): Promise<boolean> {
  const [readable, hidden] = await Promise.all([answerOf(address, 'cors'), answerOf(address, 'no-cors')]);
  // An https page can only request an http address by https, which its host may not support.
  const isUnknown = shownAddress(address) !== address && navigator.onLine;
  return !readable && (!!hidden || isUnknown);
}

function answerOf(address: string, mode: RequestMode, patience = FETCH_PATIENCE): Promise<Response | undefined> {
  const request = new AbortController();
  // The cookies and the app's own address (the referrer) may contain the ticket.
  const options: RequestInit = { mode, credentials: 'omit', referrerPolicy: 'no-referrer', signal: request.signal };
  const answer = fetch(shownAddress(address), options).catch(() => undefined);
  return withTimeout(answer, patience, () => undefined).finally(() => request.abort());
}
