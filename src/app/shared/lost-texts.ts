import { AppHelper } from '@app/core/app-helper/app-helper';
import { textTable, textsInUse } from '@app/core/language/text-table';

const READING_TIME = 4000;

const texts = textTable(
  { lost: '之前填写的部分内容未能保留，请重新填写' },
  { lost: 'Some of what you had filled in could not be kept. Please fill it in again.' },
);

let isTelling = false;

/** What was typed is personal, so a reload or a new login empties it. Unsaid, a form would go out with its former texts. */
export async function tellTextsLost(): Promise<void> {
  // Several parts of a form may come back at once.
  if (isTelling) return;
  isTelling = true;
  await AppHelper.toast(textsInUse(texts).lost, READING_TIME).finally(() => (isTelling = false));
}
