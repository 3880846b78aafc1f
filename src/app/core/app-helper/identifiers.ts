import { md5 } from './md5';
import { v4 } from 'uuid';

export const uuid = () => v4().replaceAll('-', '');

export const md5Digest = (text: string, isLowerCase = true) => (isLowerCase ? md5(text) : md5(text).toUpperCase());

export const includeHanz = (text: string | null | undefined) => /[\u4e00-\u9fa5]/.test(text ?? '');

/** Tests the check character of a resident identity number (GB 11643); region and birth date are not checked. */
export function verifyIdNumber(idNumber: string | null | undefined): boolean {
  if (!idNumber || !/^\d{17}[\dx]$/i.test(idNumber)) return false;
  const remainder = [...idNumber.slice(0, 17)].reduce((sum, digit) => ((sum + Number(digit)) * 2) % 11, 0);
  return '10X98765432'[remainder] === idNumber[17].toUpperCase();
}
