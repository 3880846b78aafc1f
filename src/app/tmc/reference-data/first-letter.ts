import { AppHelper } from '@app/core/app-helper/app-helper';

const LETTERS = 'ABCDEFGHJKLMNOPQRSTWXYZ';
// The first character of each of these letters in pinyin order.
const BORDERS = [...'阿八嚓哒妸发旮哈讥咔垃妈拏噢妑七呥仨它穵夕丫帀'];
// These are read differently in place names.
const EXCEPTIONS: Record<string, string | undefined> = { 长: 'C', 重: 'C', 厦: 'X' };

const pinyinOrder = new Intl.Collator('zh-CN-u-co-pinyin');

/** The first letter of the text's pinyin, as a capital. */
export function getFirstLetter(text: string | null | undefined): string {
  const character = text?.charAt(0) ?? '';
  if (!AppHelper.includeHanz(character)) return character.toUpperCase();
  const passed = BORDERS.filter((border) => pinyinOrder.compare(border, character) <= 0).length;
  return EXCEPTIONS[character] ?? LETTERS[Math.max(passed - 1, 0)];
}
