import { AppHelper } from '@app/core/app-helper/app-helper';
import { LanguageHelper } from '@app/core/language/language-helper';
import { localize } from '@app/core/language/text-table';
import { PageScope } from '@app/core/routing/page-scope';
import { loadingTexts } from '@app/shared/components/loading/loading.texts';

/** Sends a request that a tap depends on. Shows each error with a retry button, and returns undefined if the user cancels. */
export async function requestWithRetry<Answer>(ask: () => Promise<Answer>): Promise<Answer | undefined> {
  for (;;) {
    try {
      return await AppHelper.injector.get(PageScope).keep(ask());
    } catch (reason) {
      const { retry } = localize(loadingTexts);
      if (!(await AppHelper.alert(reason, true, retry, LanguageHelper.getCancelTip()))) return undefined;
    }
  }
}
