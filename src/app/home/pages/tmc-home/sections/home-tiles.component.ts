import { Component, EventEmitter, Input, Output } from '@angular/core';
import { IonBadge } from '@ionic/angular/ion-badge';
import checkboxOutline from '@icons/checkbox-outline.svg';
import documentTextOutline from '@icons/document-text-outline.svg';
import pulseOutline from '@icons/pulse-outline.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { BOOKING_TILES, TileKind } from '../booking-tiles';
import { HomeContent } from '../state/home-content';
import { tmcHomeTexts } from '../tmc-home.texts';

addIcons({ checkboxOutline, documentTextOutline, pulseOutline });

/** The products that can be booked, and the small entries below them. */
@Component({
  selector: 'app-home-tiles',
  templateUrl: './home-tiles.component.html',
  styles: `
    :host {
      display: block;
      padding-bottom: var(--ui-gap-2);
    }
    .ui-tiles {
      align-items: flex-start;
    }
    .ui-tiles + .ui-tiles {
      padding-block: 10px 0;
    }
    /* While a tile may still be added, text and icons are invisible: the user should not tap a tile that is about to move. */
    :host(.is-settling) .ui-tile,
    :host(.is-settling) .ui-tile * {
      color: transparent;
    }
  `,
  host: { class: 'notranslate', '[class.is-settling]': '!content?.areTilesShown' },
  imports: [IonBadge, IonIcon],
})
export class HomeTilesComponent {
  @Input() langOpt = tmcHomeTexts.chinese;
  @Input() content?: HomeContent;
  @Input() hasCar = false;
  @Output() readonly book = new EventEmitter<TileKind>();
  @Output() readonly demand = new EventEmitter<void>();
  @Output() readonly flightDynamic = new EventEmitter<void>();
  @Output() readonly waitingTasks = new EventEmitter<void>();

  protected readonly tiles = BOOKING_TILES;
  protected readonly kinds = Object.keys(BOOKING_TILES) as TileKind[];

  protected isOffered(kind: TileKind): boolean {
    if (kind === 'rentalCar') return this.hasCar;
    return kind !== 'flightGp' || !!this.content?.isShowFlightGp;
  }
}
