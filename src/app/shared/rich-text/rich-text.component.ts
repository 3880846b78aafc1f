import { Component, EventEmitter, Input, Output, inject } from '@angular/core';
import { isWebAddress } from '@app/core/routing/paths';
import { EmbeddedPages } from '../embedded-page/embedded-pages.service';
import { openDialler } from '../links/dial';
import { LazyLoadDirective } from '../pictures/lazy-load.directive';

/** Sanitized HTML from outside. Its links never replace the app: they open above the page. */
@Component({
  selector: 'app-rich-text',
  template: `<div [htmlStr]="html"></div>`,
  styles: `
    :host {
      display: block;
      overflow-x: auto;
      overflow-wrap: anywhere;
      /* The text may use the app's CSS classes. This prevents it from covering the app with them. */
      contain: content;
    }
    :host ::ng-deep {
      p {
        margin: 0 0 var(--paragraph-gap, var(--ui-gap-2));
      }
      p:last-child {
        margin-bottom: 0;
      }
      img,
      video {
        max-width: 100%;
        height: auto;
      }
      /* Enables the iPhone's menu for pictures, which Ionic disables. In a link, it would open the address without asking. */
      img:not([href] *) {
        -webkit-touch-callout: default;
      }
      pre {
        white-space: pre-wrap;
      }
      a {
        color: var(--link-color, var(--ion-color-secondary));
        font-weight: 600;
        text-decoration: none;
      }
    }
  `,
  host: { '(click)': 'onTap($event)' },
  imports: [LazyLoadDirective],
})
export class RichTextComponent {
  @Input() html?: string;
  /** If a page listens to this event, it must open the link itself. */
  @Output() readonly linkTap = new EventEmitter<string>();
  private readonly embeddedPages = inject(EmbeddedPages);

  protected onTap(event: Event): void {
    const link = event.target instanceof Element && event.target.closest('[href]');
    if (!link) return;
    event.preventDefault();
    event.stopPropagation();
    const address = link.getAttribute('href')?.trim() ?? '';
    // The number may come from anyone, so the user must see it before calling.
    if (/^tel:/i.test(address)) openDialler(address);
    if (!isWebAddress(address)) return;
    if (this.linkTap.observed) this.linkTap.emit(address);
    else void this.embeddedPages.open({ url: address, namedBy: 'stranger' });
  }
}
