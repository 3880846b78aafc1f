import { AppHelper } from '@app/core/app-helper/app-helper';
import { firstOf } from '@app/core/async/timers';
import { isWebAddress } from '@app/core/routing/paths';
import { parseWebAddress, shownAddress } from '@app/core/routing/web-address';

const FETCH_PATIENCE = 8000;
/** For an http address: its host may have no https, and answer nothing at all there. */
const UPGRADE_PATIENCE = 2000;

/** Whether the ticket may go there: to no other host, and never in the clear when the server speaks https. */
export function isOnOwnServer(text: string, apiUrl = AppHelper.getApiUrl()): boolean {
  const [address, api] = [parseWebAddress(text), parseWebAddress(apiUrl)];
  return !!address && address.hostname === api?.hostname && address.protocol === api.protocol;
}

/** Most outside sites refuse requests from other origins, and fail this test although they are there. */
export async function canFetch(address: string): Promise<boolean> {
  if (!isWebAddress(address)) return false;
  const request = new AbortController();
  // Both the cookies and the app's own address may hold the ticket.
  const options: RequestInit = { credentials: 'omit', referrerPolicy: 'no-referrer', signal: request.signal };
  const shown = shownAddress(address);
  const answer = fetch(shown, options);
  const isOk = answer.then(
    ({ ok }) => ok,
    () => false,
  );
  return firstOf(isOk, shown === address ? FETCH_PATIENCE : UPGRADE_PATIENCE, () => false).finally(() =>
    request.abort(),
  );
}
