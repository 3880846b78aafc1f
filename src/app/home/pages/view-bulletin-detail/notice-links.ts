import { isWebAddress } from '@app/core/routing/paths';

/** An address ends at a blank or a Chinese character, and the punctuation of the sentence is no part of it. */
const BARE_ADDRESS = /(https:\/\/[!#-;=?-~]*[\w/=#&%+~-])/i;

/** Links the secure addresses in a notice's text, and lets every web link show where it leads. It does not sanitise. */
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
