import { Component, Input, OnChanges } from '@angular/core';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { SwiperSlidesComponent } from '@app/shared/pictures/swiper-slides.component';
import { HotelDetailEntity, HotelPicture, RoomDetailInfo } from '../../hotel.models';
import { nameOnPages } from '../../rules/hotel-info';
import { asPictures } from '../../rules/hotel-pictures';

/** A full-screen view of one room: its pictures and its facts, under its hotel's name. */
@Component({
  selector: 'app-room-facts',
  template: `
    <ion-header>
      <ion-toolbar>
        <app-back-button slot="start" />
        <ion-title>{{ nameOnPages(info?.hotel) }}</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      @if (images.length) {
        <div class="ui-card pictures">
          <app-swiper-slides
            [items]="images"
            [options]="autoplay ? { autoplay } : null"
            [defaultImage]="info?.config?.DefaultImageUrl"
            [loadingImage]="info?.config?.PrerenderImageUrl"
            [logoUrl]="info?.agent?.LogoFullFileName"
          />
        </div>
      }
      @if (info) {
        <h2 class="ui-section">{{ info.room.Name }}{{ titleEnd }}</h2>
      } @else {
        <app-empty-notice />
      }
      @if (facts.length) {
        <section class="ui-card ui-card__pad">
          <dl class="ui-data">
            @for (fact of facts; track fact) {
              <dt>{{ fact.Name }}{{ isBrief ? '：' : '' }}</dt>
              <dd>{{ fact.Description }}</dd>
            }
          </dl>
        </section>
      }
    </ion-content>
  `,
  styles: `
    .pictures {
      height: 30vh;
    }
    dl {
      grid-template-columns: fit-content(45%) minmax(0, 1fr);
    }
    dt {
      min-width: 72px;
      text-transform: capitalize;
    }
  `,
  host: { class: 'ion-page' },
  imports: [PAGE_CONTROLS, SwiperSlidesComponent],
})
export class RoomFactsComponent implements OnChanges {
  @Input() info?: RoomDetailInfo;
  /** Follows the room's name. */
  @Input() titleEnd = '详情';
  /** Hides facts without a description. */
  @Input() isBrief = false;
  @Input() autoplay = false;

  protected images: HotelPicture[] = [];
  protected readonly nameOnPages = nameOnPages;
  protected facts: HotelDetailEntity[] = [];

  ngOnChanges(): void {
    this.images = asPictures(this.info?.roomImages ?? []);
    this.facts = (this.info?.room.RoomDetails ?? []).filter(({ Description }) => Description || !this.isBrief);
  }
}
