import { isWebAddress } from '@app/core/routing/paths';

/** An address ends at a space or a Chinese character. The punctuation after it does not belong to it. */
const BARE_ADDRESS = /(https:\/\/[!#-;=?-~]*[\w/=#&%+~-])/i;

/** Turns https addresses in a notice into links, and shows the address of every web link as its text. Does not sanitize. */
export function processLinks(html: string): string {
  // Inside a template nothing loads or runs.
  const template = document.createElement('template');
  template.innerHTML = html;
  template.content.querySelectorAll('a').forEach(showAddress);
  linkAddresses(template.content);
  return template.innerHTML;
}

function showAddress(link: HTMLAnchorElement): void {
  const address = link.getAttribute('href')?.trim() ?? '';
  if (isWebAddress(address)) link.textContent = address;
  else link.replaceWith(...Array.from(link.childNodes));
}

function linkAddresses(parent: Node): void {
  for (const node of Array.from(parent.childNodes)) {
    if (node instanceof Text) node.replaceWith(...node.data.split(BARE_ADDRESS).map(textOrLink));
    else if (node.nodeName !== 'A') linkAddresses(node);
  }
}

const textOrLink = (piece: string, index: number) =>
  index % 2 ? Object.assign(document.createElement('a'), { href: piece, textContent: piece }) : piece;
