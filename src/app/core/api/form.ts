import { md5Digest } from '../app-helper/identifiers';
import { serverJson } from './nulls';

export const FORM_HEADERS = { 'content-type': 'application/x-www-form-urlencoded' };
export const AJAX_MARK = { 'x-requested-with': 'XMLHttpRequest' };

export const dataText = (data: unknown) => (typeof data === 'string' ? data : serverJson(data));

/** Encodes the fields as a form body or a query, in their order. `Data` is sent as JSON, and undefined fields are left out. */
export function encodeForm(fields: object): string {
  return Object.entries(fields)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => [name, name === 'Data' ? dataText(value) : (value ?? '')].map(encodeURIComponent).join('='))
    .join('&');
}

/** Missing Data or Token is signed as the text "undefined": the server does the same. */
export function sign({ Data, Timestamp, Token }: { Data?: unknown; Timestamp: number; Token?: string }): string {
  return md5Digest(`${dataText(Data)}${Timestamp}${Token}`);
}
