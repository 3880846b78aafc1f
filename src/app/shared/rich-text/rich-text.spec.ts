import { TestBed } from '@angular/core/testing';
import { render } from '@testing/render';
import { EmbeddedPages } from '../embedded-page/embedded-pages.service';
import { RichTextComponent } from './rich-text.component';

it('opens phone numbers and web addresses in a text, but no other links', () => {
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
