import { Directive, Input, OnDestroy, OnInit, inject } from '@angular/core';
import { LatestRequest } from '@app/core/async/latest-request';
import { HotelConditionModel, HotelQueryModel } from '../hotel-query.models';
import { HotelService } from '../hotel.service';
import { panelTexts } from './list-conditions.texts';

/** A panel whose tabs are built from the city's filters. It exists only while it is open. Its choices are stored in the query. */
@Directive()
export abstract class CityPanelBase<Tab extends { active?: boolean }> implements OnInit, OnDestroy {
  @Input() langOpt = panelTexts.chinese;

  protected readonly building = new LatestRequest();
  private readonly hotelService = inject(HotelService);

  protected abstract get tabs(): Tab[];

  protected get hotelQuery(): HotelQueryModel {
    return this.hotelService.getHotelQueryModel();
  }

  protected get shownTab(): Tab | undefined {
    return this.tabs.find((tab) => tab.active);
  }

  ngOnInit(): void {
    if (this.tabs.length) return;
    // Filters in memory are used at once: with a promise, the skeleton would be visible for a moment.
    const held = this.hotelService.peekConditions();
    if (held) this.build(held);
    else void this.resetTabs();
  }

  // A response after closing could change the query of another city.
  ngOnDestroy(): void {
    this.building.cancel();
  }

  /** Puts fresh tabs into the query. */
  protected abstract build(conditions: HotelConditionModel): void;

  protected async resetTabs(): Promise<void> {
    await this.building.run(
      () => this.hotelService.getConditions(false, { isShowLoading: false, isBackground: false }),
      (conditions) => {
        if (!conditions) throw new Error();
        this.build(conditions);
        this.publish();
      },
    );
  }

  protected show(shown: Tab): void {
    this.tabs.forEach((tab) => (tab.active = tab === shown));
  }

  protected publish(): void {
    this.hotelService.setHotelQuerySource(this.hotelQuery);
  }
}
