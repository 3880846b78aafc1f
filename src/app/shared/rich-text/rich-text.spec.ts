import { TestBed } from '@angular/core/testing';
import { render } from '@testing/render';
import { EmbeddedPages } from '../embedded-page/embedded-pages.service';
import { RichTextComponent } from './rich-text.component';

it('dials a number and opens a web page from a text of anybody, and follows no other link', () => {
  const open = vi.spyOn(TestBed.inject(EmbeddedPages), 'open').mockResolvedValue(false);
  const html = ['tel:021-5550', 'https://a.example/', '/#/order-list'].map(
    (href) => `<a href="${href}"><b>此处</b></a>`,
  );
  const { element } = render(RichTextComponent, { html: html.join('') });
  const followed: string[] = [];
  const dialled = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue();
  element.parentElement?.addEventListener('click', ({ target }) => followed.push(String(target)));
  element.querySelectorAll('b').forEach((word) => word.click());
  expect(dialled.mock.contexts).toMatchObject([{ href: 'tel:021-5550' }]);
  expect(open.mock.calls).toEqual([[{ url: 'https://a.example/', namedBy: 'stranger' }]]);
  expect(followed).toEqual([]);
});
