import { Component, Input } from '@angular/core';
import { textTable, localize } from '@app/core/language/text-table';

const starsTexts = textTable({ label: (count: number) => `${count}星` }, { label: (count) => `${count} stars` });

/** A hotel's stars, as `getStars` gives them. Plain shapes: a list shows hundreds. */
@Component({
  selector: 'app-hotel-stars',
  template: `
    @if (stars.length) {
      <span role="img" [attr.aria-label]="label">
        @for (star of stars; track $index) {
          <i [class.is-half]="star < 1"></i>
        }
      </span>
    }
  `,
  styles: `
    :host,
    span {
      display: inline-flex;
    }
    i {
      width: 13px;
      height: 13px;
      background: var(--ion-color-warning);
      clip-path: polygon(50% 2%, 65% 34%, 99% 38%, 74% 62%, 80% 96%, 50% 79%, 20% 96%, 26% 62%, 1% 38%, 35% 34%);
    }
    .is-half {
      background: linear-gradient(90deg, var(--ion-color-warning) 50%, var(--ui-line) 50%);
    }
  `,
})
export class HotelStarsComponent {
  @Input() stars: readonly number[] = [];
  private readonly langOpt = localize(starsTexts);

  protected get label(): string {
    return this.langOpt.label(this.stars.reduce((sum, star) => sum + star, 0));
  }
}
