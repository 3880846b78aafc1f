import { AfterViewInit, Directive, ElementRef, inject } from '@angular/core';

/** Scrolls until the first offer of an opened row is visible. If the row is low on the screen, a tap would seem to do nothing. */
@Directive({ selector: '.ui-unfolded' })
export class UnfoldedDirective implements AfterViewInit {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  ngAfterViewInit(): void {
    this.host.firstElementChild?.scrollIntoView({ block: 'nearest', behavior: 'smooth' });
  }
}
