import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import locationOutline from '@icons/location-outline.svg';
import { addIcons } from '@app/core/icons';
import { textTable, textsInUse } from '@app/core/language/text-table';
import { MapComponent } from '@app/core/map/map.component';
import { PAGE_CONTROLS } from '@app/shared/page-controls';

const hotelMapTexts = textTable({ centre: '回到酒店位置' }, { centre: 'Centre on the hotel' });

/** One hotel on the map. */
@Component({
  selector: 'app-hotel-map',
  template: `
    <ion-header>
      <ion-toolbar>
        <app-back-button slot="start" />
        <ion-title>{{ name }}</ion-title>
        <ion-buttons slot="end">
          <ion-button color="secondary" [attr.aria-label]="texts.centre" (click)="onReload()">
            <ion-icon slot="icon-only" name="location-outline" aria-hidden="true" />
          </ion-button>
        </ion-buttons>
      </ion-toolbar>
    </ion-header>
    <ion-content [scrollY]="false"><app-map [latLng]="latLng" /></ion-content>
  `,
  imports: [PAGE_CONTROLS, MapComponent],
})
export class HotelMapPage {
  protected readonly texts = textsInUse(hotelMapTexts);
  protected name = '';
  protected latLng = { lat: '', lng: '' };

  constructor() {
    addIcons({ locationOutline });
    inject(ActivatedRoute)
      .queryParams.pipe(takeUntilDestroyed())
      .subscribe(({ name = '', lat, lng }) => {
        this.name = name;
        this.latLng = { lat, lng };
      });
  }

  /** The map centres on every new point. */
  protected onReload(): void {
    this.latLng = { ...this.latLng };
  }
}
