import { Component, Input } from '@angular/core';
import { localize } from '@app/core/language/text-table';
import { loadingTexts } from '../loading/loading.texts';

/** One line of text, two lines, a journey with its price, a picture with facts, or a card for each entry. */
export type SkeletonShape = 'line' | 'text' | 'offer' | 'picture' | 'card';

const BARS: Record<SkeletonShape, number> = { line: 1, text: 2, offer: 6, picture: 4, card: 4 };
const range = (length: number) => Array.from({ length }, (_, index) => index);

/** Grey rows in the shape of those that are being loaded. */
@Component({
  selector: 'app-skeleton-rows',
  template: `
    <div role="status" [attr.aria-label]="langOpt.loading" [class]="shape === 'card' ? '' : 'ui-card ui-rows'">
      @for (row of range(count); track row) {
        <div class="row" [class]="shape" [class.ui-card]="shape === 'card'">
          @for (bar of range(bars[shape]); track bar) {
            <i></i>
          }
        </div>
      }
    </div>
  `,
  styleUrl: './skeleton-rows.component.scss',
})
export class SkeletonRowsComponent {
  @Input() shape: SkeletonShape = 'text';
  @Input() count = 6;
  protected readonly langOpt = localize(loadingTexts);
  protected readonly bars = BARS;
  protected readonly range = range;
}
