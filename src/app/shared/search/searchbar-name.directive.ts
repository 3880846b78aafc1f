import { AfterViewInit, Directive, ElementRef, Input, inject } from '@angular/core';

/** Ionic labels every search bar "search text". This removes the label, so that screen readers read out the placeholder. */
@Directive({ selector: 'ion-searchbar' })
export class SearchbarNameDirective implements AfterViewInit {
  /** The name of a search bar without a placeholder. */
  @Input() spokenName = '';
  private readonly host: HTMLIonSearchbarElement = inject(ElementRef).nativeElement;

  async ngAfterViewInit(): Promise<void> {
    // Undefined if the page was closed before it was rendered.
    const field = (await this.host.getInputElement()) as HTMLInputElement | undefined;
    if (this.spokenName) field?.setAttribute('aria-label', this.spokenName);
    else field?.removeAttribute('aria-label');
  }
}
