import { Component, EventEmitter, Input, Output } from '@angular/core';
import locationOutline from '@icons/location-outline.svg';
import { addIcons } from '@app/core/icons';
import { textTable, localize } from '@app/core/language/text-table';
import { PAGE_CONTROLS } from '@app/shared/page-controls';

addIcons({ locationOutline });

const mapTexts = textTable({ centre: '回到酒店位置' }, { centre: 'Centre on the hotel' });

/** The header of a hotel's map. */
@Component({
  selector: 'app-map-header',
  template: `
    <ion-header>
      <ion-toolbar>
        <app-back-button slot="start" />
        <ion-title>{{ name }}</ion-title>
        <ion-buttons slot="end">
          <ion-button color="secondary" [attr.aria-label]="langOpt.centre" (click)="centre.emit()">
            <ion-icon slot="icon-only" name="location-outline" aria-hidden="true" />
          </ion-button>
        </ion-buttons>
      </ion-toolbar>
    </ion-header>
  `,
  imports: [PAGE_CONTROLS],
})
export class MapHeaderComponent {
  @Input() name?: string;
  @Output() readonly centre = new EventEmitter<void>();
  protected readonly langOpt = localize(mapTexts);
}
