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
  const shown = shownAddress(address);
  const isSoon = shown !== address && !(await isOwnPage(address));
  const request = new AbortController();
  // Both the cookies and the app's own address may hold the ticket.
  const options: RequestInit = { credentials: 'omit', referrerPolicy: 'no-referrer', signal: request.signal };
  const answer = fetch(shown, options);
  const isOk = answer.then(
    ({ ok }) => ok,
    () => false,
  );
  return firstOf(isOk, isSoon ? UPGRADE_PATIENCE : FETCH_PATIENCE, () => false).finally(() => request.abort());
}
