import { Directive, ViewChild, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ConfigService } from '@app/core/config/config.service';
import { RowPictures } from '../components/hotel-list-item/hotel-list-item.component';
import { injectStayLimit } from '../components/over-hotel/over-stay';
import { HotelQueryTab, NO_TAB } from './hotel-query/query-tab.component';

/** A list of hotels, at home or abroad, over which one panel at a time drops from a bar of tabs. */
@Directive()
export abstract class PanelledListBase {
  filterTab = NO_TAB;
  config: RowPictures = {};

  /** Set after the panel has opened: `inert` restyles every row, which would delay the panel. */
  protected isListInert = false;
  protected readonly mayStay = injectStayLimit();
  @ViewChild(IonContent) protected content?: IonContent;

  constructor() {
    inject(ConfigService)
      .getConfigAsync()
      .then((config) => (this.config = config), console.error);
  }

  onActiveFilter(tab: HotelQueryTab): void {
    this.filterTab = tab;
    this.isListInert &&= tab.isActive;
    if (tab.isActive) void this.content?.scrollToTop(100);
  }

  hideQueryPannel(): void {
    this.onActiveFilter(NO_TAB);
  }
}
