import { Component } from '@angular/core';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { SearchBarFrameComponent } from '@app/shared/search/search-bar-frame.component';
import { HotelCityEntity } from '../../hotel.models';
import { HotelCityBase } from './hotel-city.base';

/** The city search as a modal. It closes with the destination, or with nothing when it is cancelled. */
@Component({
  selector: 'app-search-city-df',
  template: `
    <app-search-bar-frame
      [heading]="langOpt.heading"
      [backFn]="back"
      [placeholder]="langOpt.placeholder"
      [(text)]="vmKeyword"
      (typed)="doSearch()"
      (searchKey)="doSearch()"
      (pull)="$event.complete(doRefresh())"
    >
      <!-- In a modal, Ionic does not draw buttons that are inserted together with the search bar before them. A block is always
           inserted later. -->
      @if (true) {
        <ion-buttons slot="end">
          <ion-button (click)="onCancle()">{{ langOpt.cancel }}</ion-button>
        </ion-buttons>
      }
      @if (vmCities.items.length) {
        <div class="ui-card ui-rows ui-picks">
          @for (row of vmCities.items; track $index) {
            <button type="button" [class.is-on]="isChosen(row.city)" (click)="onSelect(row.city)">
              <span>{{ row.label }}</span>
              <small>{{ row.note }}</small>
            </button>
          }
        </div>
      }
      @if (vmCities.isLoading && !vmCities.items.length) {
        <app-or-comp role="status">{{ langOpt.loading }}</app-or-comp>
      } @else {
        <app-paged-list-status [list]="vmCities" [emptyText]="langOpt.nothingFound" [loadingText]="langOpt.loadMore" />
      }
    </app-search-bar-frame>
  `,
  imports: [PAGE_CONTROLS, SearchBarFrameComponent],
})
export class SearchCityDfComponent extends HotelCityBase {
  private readonly overlay = injectOwnOverlay<HotelCityEntity>();
  readonly back = () => this.overlay.close(this.selectedCity);

  onCancle(): Promise<void> {
    return this.overlay.close();
  }

  protected async leaveAfter(work?: Promise<unknown>): Promise<void> {
    await work;
    await this.back();
  }
}
