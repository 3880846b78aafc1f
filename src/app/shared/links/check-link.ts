import type { Params } from '@angular/router';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { CancelledError } from '@app/core/async/cancelled-error';
import { LanguageHelper } from '@app/core/language/language-helper';
import { PageScope } from '@app/core/routing/page-scope';
import { isOwnPage } from './own-server';

/** Asks the server whether a link may be opened. Resolves with parameters to add for the next page, or undefined for "no". */
export async function checkLink(checkUrl: string, parameters: Params): Promise<Params | undefined> {
  try {
    const answer = await AppHelper.injector.get(PageScope).keep(ask(checkUrl, parameters));
    if (!answer) return undefined;
    if (answer.Status) return { ...answer.Data };
    AppHelper.alert(answer);
  } catch (reason) {
    if (!(reason instanceof CancelledError)) AppHelper.alert(LanguageHelper.isEn ? 'The request failed' : '请求异常');
  }
  return undefined;
}

async function ask(checkUrl: string, Data: Params) {
  const Url = await ownServerAddress(checkUrl);
  if (!(await AppHelper.mayLoad(Url))) return undefined;
  return AppHelper.postData<Params | null>(Url, { ...AppHelper.getRequestEntity(), Url, Data });
}

// The request contains the ticket. So it only goes to our own hosts, and by https if the app's server uses https.
async function ownServerAddress(text: string): Promise<string> {
  const address = new URL(text);
  if (!(await isOwnPage(address.href))) throw new Error(`${address.host} is not our server`);
  address.protocol = new URL(AppHelper.getApiUrl()).protocol;
  return address.href;
}
