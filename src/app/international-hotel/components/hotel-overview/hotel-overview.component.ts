import { Component, Input } from '@angular/core';
import { RichTextComponent } from '@app/shared/rich-text/rich-text.component';
import { OverviewRow } from '../../rules/hotel-overview';

/** The shortened information about a hotel. A tap on a row shows the rest. */
@Component({
  selector: 'app-hotel-overview',
  template: `
    @if (rows.length) {
      <div class="ui-card">
        @for (row of rows; track row) {
          @let isShowMoreDesc = opened.has(row);
          <button type="button" [attr.aria-expanded]="isShowMoreDesc" (click)="onToggleDetails(row)">
            <span class="name">{{ row.Name }}</span>
            <app-rich-text [html]="isShowMoreDesc ? row.Description : row.OverviewDesc" />
          </button>
        }
      </div>
    }
  `,
  styleUrl: './hotel-overview.component.scss',
  imports: [RichTextComponent],
})
export class HotelOverviewComponent {
  @Input() rows: readonly OverviewRow[] = [];
  protected readonly opened = new Set<OverviewRow>();

  protected onToggleDetails(row: OverviewRow): void {
    if (!this.opened.delete(row)) this.opened.add(row);
  }
}
