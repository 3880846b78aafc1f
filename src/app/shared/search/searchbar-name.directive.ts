import { AfterViewInit, Directive, ElementRef, Input, inject } from '@angular/core';
import { textTable, localize } from '@app/core/language/text-table';

const crossName = textTable('清除', 'Clear');

/**
 * Ionic labels every search bar "search text" and its clear button "reset". Without the first label, the placeholder is the bar's
 * name.
 */
@Directive({ selector: 'ion-searchbar', host: { '(ionFocus)': 'nameCross()' } })
export class SearchbarNameDirective implements AfterViewInit {
  /** The name of a search bar without a placeholder. */
  @Input() spokenName = '';
  private readonly host: HTMLIonSearchbarElement = inject(ElementRef).nativeElement;

  async ngAfterViewInit(): Promise<void> {
    // Undefined if the page was closed before it was rendered.
    const field = (await this.host.getInputElement()) as HTMLInputElement | undefined;
    if (this.spokenName) field?.setAttribute('aria-label', this.spokenName);
    else field?.removeAttribute('aria-label');
    this.nameCross();
  }

  /** Also called on each focus, because the city picker stays alive when the language changes. */
  protected nameCross(): void {
    this.host.querySelector('.searchbar-clear-button')?.setAttribute('aria-label', localize(crossName));
  }
}
