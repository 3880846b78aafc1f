/** Percent-decodes a text; one with a lone "%" stays as it is. */
export function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

/** Also decodes older links and cookies, which have one escape for each character instead of UTF-8. */
export function decodeLegacy(text: string): string {
  const decoded = decode(text);
  if (decoded !== text) return decoded;
  return text.replace(/%u([\da-f]{4})|%([\da-f]{2})/gi, (_, wide, narrow) =>
    String.fromCharCode(parseInt(wide ?? narrow, 16)),
  );
}

/** The text before and the text after the first `mark`. */
export function splitAt(text: string, mark: string): [before: string, after: string] {
  const at = text.indexOf(mark);
  return at < 0 ? [text, ''] : [text.slice(0, at), text.slice(at + mark.length)];
}

/** The route of an address or router URL, without query and leading "/". */
export function normalizePath(path: string): string {
  if (!path) return path;
  const [withoutQuery] = decode(path).split('?');
  return (withoutQuery.split('#')[1] ?? withoutQuery).replace(/^\//, '');
}

/** "/order-list_en?tabId=1" gives "order-list". */
export function basePath(path: string): string {
  return normalizePath(path).replace(/_[^_]*$/, '');
}

export function styledPath(path: string, style: string): string {
  const base = basePath(path);
  return base && `/${base}${style ? `_${style}` : ''}`;
}

export const isLoginPath = (path: string) => basePath(path) === 'login';

/** The parameters before and after the "#". Each query is decoded before it is split and each value once more. */
export function parametersOf(address: string): Record<string, string> {
  const pairs = splitAt(address, '#')
    .flatMap((half) => splitAt(half, '?')[1].split('&'))
    .flatMap((piece) => decode(piece).split('&'))
    .filter((piece) => piece.indexOf('=') > 0)
    .map((piece) => splitAt(piece, '='));
  return Object.fromEntries(pairs.map(([name, value]) => [name, decode(value)]));
}

/** The undecoded value of a parameter, whatever the case of its name. */
export function rawParameter(query: string, name: string): string | undefined {
  const start = `${name.toLowerCase()}=`;
  return query
    .split('&')
    .find((piece) => piece.toLowerCase().startsWith(start))
    ?.slice(start.length);
}

/** Only http and https addresses may be framed or opened. */
export const isWebAddress = (address: string) => /^https?:\/\//i.test(address);

/** Adds the query at the very end, even after a `#`: pages with hash routes read it there. */
export const withQuery = (address: string, query: string) => `${address}${address.includes('?') ? '&' : '?'}${query}`;
