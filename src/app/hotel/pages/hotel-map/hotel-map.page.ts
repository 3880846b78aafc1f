import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { MapComponent } from '@app/core/map/map.component';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { MapHeaderComponent } from '../../components/hotel-frame/map-header.component';

/** One hotel on the map. */
@Component({
  selector: 'app-hotel-map',
  template: `
    <app-map-header [name]="name" (centre)="onReload()" />
    <ion-content [scrollY]="false">
      @if (name) {
        <app-map [latLng]="latLng" />
      } @else {
        <app-empty-notice />
      }
    </ion-content>
  `,
  imports: [PAGE_CONTROLS, MapComponent, MapHeaderComponent],
})
export class HotelMapPage {
  protected name = '';
  protected latLng = { lat: '', lng: '' };

  constructor() {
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
