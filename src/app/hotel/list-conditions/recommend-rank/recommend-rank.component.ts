import { Component, EventEmitter, Input, OnChanges, Output } from '@angular/core';
import checkmarkOutline from '@icons/checkmark-outline.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { HotelQueryModel, HotelRankItem } from '../../hotel-query.models';

addIcons({ checkmarkOutline });

const RANKS: HotelRankItem[] = [
  { id: 2, label: '低价优先', value: 'Price', orderBy: 'PriceAsc' },
  { id: 3, label: '高价优先', value: 'Price', orderBy: 'PriceDesc' },
  { id: 0, label: '星级升序', value: 'Category', orderBy: 'CategoryAsc' },
  { id: 1, label: '星级倒序', value: 'Category', orderBy: 'CategoryDesc' },
];

/** The sort panel. It stores the choice in the given query. The list then publishes the query and reloads. */
@Component({
  selector: 'app-recommend-rank',
  template: `
    <div class="scroller ui-rows">
      @for (item of query.ranks; track item.id) {
        <div>
          <button type="button" class="line" [attr.aria-pressed]="!!item.isSelected" (click)="onSelect(item)">
            {{ item.label }}
            @if (item.isSelected) {
              <ion-icon aria-hidden="true" name="checkmark-outline" />
            }
          </button>
        </div>
      }
    </div>
  `,
  styleUrls: ['../drop-panel/panel.scss', '../drop-panel/lines.scss'],
  imports: [IonIcon],
})
export class RecommendRankComponent implements OnChanges {
  @Input({ required: true }) query: Pick<HotelQueryModel, 'ranks' | 'Orderby'> = {};
  @Output() readonly rank = new EventEmitter<void>();

  ngOnChanges(): void {
    this.markRanks();
  }

  onSelect({ orderBy }: HotelRankItem): void {
    this.query.Orderby = orderBy;
    this.markRanks();
    this.rank.emit();
  }

  private markRanks(): void {
    this.query.ranks = RANKS.map((item) => ({ ...item, isSelected: item.orderBy === this.query.Orderby }));
  }
}
