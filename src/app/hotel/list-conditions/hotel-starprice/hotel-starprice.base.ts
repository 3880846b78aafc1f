import { Directive, EventEmitter, Input, OnChanges, Output } from '@angular/core';
import type { RangeValue } from '@ionic/core/components';
import { HotelQueryModel, StarPriceGroup, StarPriceItem } from '../../hotel-query.models';
import { RANGE_END, afterTap, choose, customRange, withCustomRange } from '../../rules/star-price';
import { MOST_CHOICES, tellLimit } from '../choice-limit';
import { panelTexts } from '../list-conditions.texts';

/** The star and price panel. It stores its choices in the given query, and `starPriceFields` reads them. */
@Directive()
export abstract class HotelStarpriceBase implements OnChanges {
  @Input({ required: true }) query: HotelQueryModel = {};
  /** Makes the groups to choose from, with nothing chosen. */
  @Input({ required: true }) newGroups: () => StarPriceGroup[] = () => [];
  @Input() langOpt = panelTexts.chinese;
  @Output() readonly starPriceChange = new EventEmitter<void>();

  protected value = customRange([]);
  protected readonly rangeEnd = RANGE_END;
  protected readonly priceText = (price: number) => (price >= RANGE_END ? `${RANGE_END}+` : String(price));
  protected readonly isRangeFirst: boolean = false;
  protected abstract readonly columns: number;

  ngOnChanges(): void {
    if (!this.query.starAndPrices?.length) this.query.starAndPrices = this.newGroups();
    this.value = customRange(this.query.starAndPrices);
  }

  onItemClick(item: StarPriceItem, group: StarPriceGroup): void {
    const chosen = afterTap(group, item);
    if (chosen.length > MOST_CHOICES) tellLimit(group.label);
    else choose(group, chosen);
  }

  resetItems(group: StarPriceGroup): void {
    choose(group, []);
  }

  onPriceRangeChange(range?: RangeValue): void {
    if (typeof range !== 'object') return;
    this.value = range;
    this.query.starAndPrices = withCustomRange(this.query.starAndPrices ?? [], range);
  }

  onResetCustomePrice(): void {
    this.onPriceRangeChange(customRange([]));
  }

  onReset(): void {
    this.query.starAndPrices = this.newGroups();
    this.onResetCustomePrice();
  }
}
