import { splitAt } from './paths';

/** Sets the parameter `v`, so that a changed file is loaded again. The others must not change at all: they may be signed. */
export function addVersionToUrl(address: string | undefined, version = Date.now()): string {
  if (!address) return '';
  const [path, query] = splitAt(address, '?');
  const others = query.split('&').filter((pair) => pair && !pair.startsWith('v='));
  return `${path}?${[...others, `v=${version}`].join('&')}`;
}
