import { splitAt } from './paths';

/** Sets the parameter `v`, so that a changed file is fetched anew. The others stay to the letter: they may be signed. */
export function addVersionToUrl(address: string | undefined, version = Date.now()): string {
  if (!address) return '';
  const [path, query] = splitAt(address, '?');
  const others = query.split('&').filter((pair) => pair && !pair.startsWith('v='));
  return `${path}?${[...others, `v=${version}`].join('&')}`;
}
