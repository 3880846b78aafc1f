import { DestroyRef, Directive, ElementRef, afterNextRender, inject } from '@angular/core';
import { refuseSecondTap } from '@app/core/overlay/second-taps';

/** Takes the focus for a panel as it opens, unread by whoever taps twice, and gives it back as it closes. */
@Directive({ selector: '[appPanelFocus]', host: { tabindex: '-1' } })
export class PanelFocusDirective {
  private readonly panel: HTMLElement = inject(ElementRef).nativeElement;

  constructor() {
    refuseSecondTap('app-flight-book-notices');
    const holder = document.activeElement;
    // An `ion-button` can't take the focus itself, only the button in it.
    const opener = (holder?.shadowRoot?.activeElement ?? holder) as HTMLElement | null;
    afterNextRender(() => this.panel.focus({ preventScroll: true }));
    // On an iPhone, a field keeps the focus while a button is tapped. With it, the keyboard would come back.
    if (opener?.matches(':read-write')) return;
    // Later, since what lies beneath is inert until the panel has gone.
    inject(DestroyRef).onDestroy(() => setTimeout(() => opener?.focus({ preventScroll: true })));
  }
}
