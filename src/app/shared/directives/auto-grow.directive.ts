import { Directive, ElementRef, inject } from '@angular/core';

/** Lets a text area grow with its text. */
@Directive({ selector: '[appAutoGrow]', host: { '(input)': 'grow()' } })
export class AutoGrowDirective {
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;

  grow(): void {
    const { scrollHeight, clientHeight, offsetHeight, style } = this.host;
    if (scrollHeight > clientHeight) style.height = `${scrollHeight + offsetHeight - clientHeight}px`;
  }
}
