import { alertController } from '@ionic/core/components';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { LanguageHelper } from '@app/core/language/language-helper';
import { localize } from '@app/core/language/text-table';
import { orderActionTexts } from './order-actions.texts';

interface Typed {
  code: string;
}

/** Asks for the code that the traveller has received. Returns undefined if he cancels. */
export async function askForSmsCode(mobile?: string): Promise<string | undefined> {
  const texts = localize(orderActionTexts);
  await AppHelper.loadDialogs();
  const dialog = await alertController.create({
    header: texts.smsCheck,
    ...(mobile && { message: texts.smsSentTo(mobile) }),
    inputs: [
      {
        name: 'code',
        type: 'tel',
        placeholder: texts.enterSmsCode,
        attributes: { 'aria-label': texts.smsCode, autocomplete: 'one-time-code' },
      },
    ],
    buttons: [
      { text: LanguageHelper.getCancelTip(), role: 'cancel' },
      { text: LanguageHelper.getConfirmTip(), role: 'confirm', handler: ({ code }: Typed) => !!code.trim() },
    ],
    backdropDismiss: false,
  });
  const closed = dialog.onDidDismiss<{ values: Typed }>();
  await dialog.present();
  const { role, data } = await closed;
  return role === 'confirm' ? data?.values.code.trim() : undefined;
}
