import { AfterViewInit, Directive, ElementRef, Input, inject } from '@angular/core';

/** Ionic calls every search bar "search text". Without that label, its placeholder names it. */
@Directive({ selector: 'ion-searchbar' })
export class SearchbarNameDirective implements AfterViewInit {
  /** For one without a placeholder. */
  @Input() spokenName = '';
  private readonly host: HTMLIonSearchbarElement = inject(ElementRef).nativeElement;

  async ngAfterViewInit(): Promise<void> {
    // Absent if the page has gone before it was drawn.
    const field = (await this.host.getInputElement()) as HTMLInputElement | undefined;
    if (this.spokenName) field?.setAttribute('aria-label', this.spokenName);
    else field?.removeAttribute('aria-label');
  }
}
