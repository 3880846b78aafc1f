import { isEnglish } from './language';

/** The words of a screen. The Chinese table sets the type, so a missing English text does not compile. */
export interface TextTable<Texts> {
  chinese: Texts;
  english: Texts;
}

export function textTable<Texts>(chinese: Texts, english: NoInfer<Texts>): TextTable<Texts> {
  return { chinese, english };
}

/** The texts in the current language, for code without an English variant. Services call it again at each use. */
export function localize<Texts>(table: TextTable<Texts>): Texts {
  return isEnglish() ? table.english : table.chinese;
}
