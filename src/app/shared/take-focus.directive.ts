import { Directive, ElementRef, afterNextRender, inject } from '@angular/core';
import { takeFreeFocus } from './free-focus';

/** For an element that replaces a tapped button. Otherwise the focus is lost with the button, and screen readers say nothing. */
@Directive({ selector: '[appTakeFocus]', host: { tabindex: '-1' } })
export class TakeFocusDirective {
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;

  constructor() {
    afterNextRender(() => takeFreeFocus(this.host));
  }
}
