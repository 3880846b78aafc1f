import { Component, EventEmitter, Output } from '@angular/core';
import { FilterGroup, HotelConditionEntity, HotelConditionModel } from '../../hotel-query.models';
import { chosenRecords, filterTabs } from '../../rules/amenity-filter';
import { MOST_CHOICES, tellLimit } from '../choice-limit';
import { CityPanelBase } from '../city-panel.base';
import { PanelButtonsComponent } from '../drop-panel/panel-buttons.component';
import { PanelStatusComponent } from '../drop-panel/panel-status.component';
import { SideTabsComponent } from '../drop-panel/side-tabs.component';

type RecordGroup = FilterGroup['items'][number];

/** The panel of brands, themes, services and facilities. */
@Component({
  selector: 'app-hotel-filter',
  templateUrl: './hotel-filter.component.html',
  styleUrls: ['../drop-panel/panel.scss', '../drop-panel/tiles.scss'],
  imports: [PanelButtonsComponent, PanelStatusComponent, SideTabsComponent],
})
export class HotelFilterComponent extends CityPanelBase<FilterGroup> {
  @Output() readonly filter = new EventEmitter<void>();

  protected get tabs(): FilterGroup[] {
    return this.hotelQuery.filters ?? [];
  }

  onItemClick(record: HotelConditionEntity, group: RecordGroup): void {
    if (!record.IsSelected && chosenRecords([group]).length >= MOST_CHOICES) return tellLimit(group.label);
    record.IsSelected = !record.IsSelected;
    this.resetHasFilterItem();
  }

  resetItems(group: RecordGroup): void {
    group.items.forEach((record) => (record.IsSelected = false));
    this.resetHasFilterItem();
  }

  onReset(): void {
    Object.assign(this.hotelQuery, { filters: [], searchGeoId: '' });
    void this.resetTabs();
  }

  protected build(conditions: HotelConditionModel): void {
    this.hotelQuery.filters = filterTabs(conditions);
  }

  private resetHasFilterItem(): void {
    this.tabs.forEach((tab) => (tab.hasFilterItem = chosenRecords(tab.items).length > 0));
    this.publish();
  }
}
