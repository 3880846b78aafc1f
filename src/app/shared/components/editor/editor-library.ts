import type { KatexOptions } from 'katex';
import Quill, { Delta } from 'quill';
import Link from 'quill/formats/link';
import { isWebAddress } from '@app/core/routing/paths';

/** What Quill takes for KaTeX: the real one is fetched with the first formula. MathML needs no styles or fonts. */
const katex = {
  render(formula: string, node: HTMLElement, options: KatexOptions): void {
    const holder = node.appendChild(Object.assign(document.createElement('span'), { textContent: formula }));
    void import('katex').then(({ render }) => render(formula, holder, { ...options, output: 'mathml' }));
  },
};

export function createEditor(area: HTMLElement, toolbar: HTMLElement, onImage: () => void): Quill {
  Object.assign(window, { katex });
  // Videos are checked by the same function.
  Link.sanitize = (address) => (isWebAddress(address.trim()) ? address : Link.SANITIZED_URL);
  const editor = new Quill(area, {
    theme: 'snow',
    bounds: area,
    modules: {
      toolbar: { container: toolbar, handlers: { image: onImage } },
      history: { delay: 2000, maxStack: 500, userOnly: true },
      // A dropped file would go into the text as a data address.
      uploader: { handler: () => undefined },
    },
  });
  editor.clipboard.addMatcher('img, iframe', (node, delta) =>
    node instanceof Element && isWebAddress(node.getAttribute('src') ?? '') ? delta : new Delta(),
  );
  // The names of the selects go to the menus that replace them, not to their buttons.
  toolbar.querySelectorAll('.ql-picker').forEach((menu) => {
    menu.firstElementChild?.setAttribute('aria-label', menu.ariaLabel ?? '');
    menu.removeAttribute('aria-label');
  });
  Object.assign(editor.root, { role: 'textbox', ariaMultiLine: 'true', ariaLabel: '正文' });
  Object.assign(area.querySelector('input')?.dataset ?? {}, { link: 'https://', video: 'https://' });
  return editor;
}
