import { AsyncPipe } from '@angular/common';
import { Component, EventEmitter, Input, Output } from '@angular/core';
import trashOutline from '@icons/trash-outline.svg';
import { Observable } from 'rxjs';
import { addIcons } from '@app/core/icons';
import { localize } from '@app/core/language/text-table';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { dateText } from '@app/shared/calendar/date-texts';
import { ShowtipDirective } from '@app/shared/directives/showtip.directive';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { PassengerBookInfo } from '../../passengers/passenger-list';
import { removalLabels, selectedPassengersTexts } from './selected-passengers.texts';

addIcons({ trashOutline });

/** Lists the passengers of a booking, and reports the one whom the user wants removed. */
@Component({
  selector: 'app-selected-passengers',
  templateUrl: './selected-passengers.component.html',
  styleUrl: './selected-passengers.component.scss',
  imports: [PAGE_CONTROLS, AsyncPipe, ShowtipDirective],
})
export class SelectedPassengersComponent<Entry extends PassengerBookInfo> {
  @Input() bookInfos$?: Observable<Entry[]>;
  /** Not readonly, because callers replace it with their own emitter. */
  @Output() removeitem = new EventEmitter<Entry>();

  protected readonly dateText = dateText;
  protected readonly langOpt = selectedPassengersTexts;
  protected readonly removalLabel = localize(removalLabels);
  private readonly overlay = injectOwnOverlay();
  readonly back = () => this.overlay.close();

  remove(entry: Entry): void {
    this.removeitem.emit(entry);
  }
}
