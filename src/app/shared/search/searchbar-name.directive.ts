import { AfterViewInit, Directive, ElementRef, Input, inject } from '@angular/core';
import { textTable, textsInUse } from '@app/core/language/text-table';

const crossName = textTable('清除', 'Clear');

/**
 * Ionic calls every search bar "search text", and its cross "reset". Without the first label, the placeholder names the
 * bar.
 */
@Directive({ selector: 'ion-searchbar', host: { '(ionFocus)': 'nameCross()' } })
export class SearchbarNameDirective implements AfterViewInit {
  /** For one without a placeholder. */
  @Input() spokenName = '';
  private readonly host: HTMLIonSearchbarElement = inject(ElementRef).nativeElement;

  async ngAfterViewInit(): Promise<void> {
    // Absent if the page has gone before it was drawn.
    const field = (await this.host.getInputElement()) as HTMLInputElement | undefined;
    if (this.spokenName) field?.setAttribute('aria-label', this.spokenName);
    else field?.removeAttribute('aria-label');
    this.nameCross();
  }

  /** Also at each use: the city picker outlives a change of language. */
  protected nameCross(): void {
    this.host.querySelector('.searchbar-clear-button')?.setAttribute('aria-label', textsInUse(crossName));
  }
}
