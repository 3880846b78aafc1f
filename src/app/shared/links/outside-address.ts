import { firstOf } from '@app/core/async/timers';
import { isWebAddress } from '@app/core/routing/paths';
import { shownAddress } from '@app/core/routing/web-address';
import { isOwnPage } from './own-server';

const FETCH_PATIENCE = 8000;
/** For a stranger's http address: its host may have no https, and answer nothing at all there. */
const UPGRADE_PATIENCE = 2000;

/** Most outside sites refuse requests from other origins, and fail this test although they are there. */
export async function canFetch(address: string): Promise<boolean> {
  if (!isWebAddress(address)) return false;
  const mayLackHttps = shownAddress(address) !== address && !(await isOwnPage(address));
  return !!(await answerOf(address, 'cors', mayLackHttps ? UPGRADE_PATIENCE : FETCH_PATIENCE))?.ok;
}

/** Whether the host may answer a browser, but lets no other page read that. */
export async function isUnreadable(address: string): Promise<boolean> {
  const [readable, hidden] = await Promise.all([answerOf(address, 'cors'), answerOf(address, 'no-cors')]);
  // An https page can ask for an http address at https alone, where its host may not answer.
  const isUnknown = shownAddress(address) !== address && navigator.onLine;
  return !readable && (!!hidden || isUnknown);
}

function answerOf(address: string, mode: RequestMode, patience = FETCH_PATIENCE): Promise<Response | undefined> {
  const request = new AbortController();
  // Both the cookies and the app's own address may hold the ticket.
  const options: RequestInit = { mode, credentials: 'omit', referrerPolicy: 'no-referrer', signal: request.signal };
  const answer = fetch(shownAddress(address), options).catch(() => undefined);
  return firstOf(answer, patience, () => undefined).finally(() => request.abort());
}
