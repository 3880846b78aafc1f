import { AJAX_MARK } from '@app/core/api/form';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { withTimeout } from '@app/core/async/timers';
import { startTexts } from '@app/core/language/language';
import { isHandOver, parseWebAddress } from '@app/core/routing/web-address';
import { isServerItself } from '@app/shared/links/own-server';

const PATIENCE = 30_000;

/** "login" is the code of a web screen that wants to be logged in as the user who scans it. */
export function kindOf(text: string): 'login' | 'address' | 'text' {
  if (!parseWebAddress(text)) return 'text';
  return isHandOver(text) && isServerItself(text) ? 'login' : 'address';
}

/** Resolves with the web screen's ticket. Rejects with a message for the user: a browser error may show address and ticket. */
export async function handOverLogin(text: string, ticket: string): Promise<string> {
  const query = new URLSearchParams({ [AppHelper.getTicketName()]: ticket, datatype: 'json', ...AJAX_MARK });
  const response = await withTimeout(fetch(`${text}&${query}`), PATIENCE, () => undefined).catch(() => undefined);
  if (!response) throw startTexts.getNetworkErrorTip();
  const answer: { TicketId?: string; Message?: string } | null = await response.json().catch(() => null);
  if (!response.ok || !answer?.TicketId) throw answer?.Message || '登录失败';
  return answer.TicketId;
}
