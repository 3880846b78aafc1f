import { EventEmitter, Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { Submission } from '@app/core/async/submission';
import { LanguageHelper } from '@app/core/language/language-helper';
import { Overlays } from '@app/core/overlay/overlays';
import type { SelectedPassengersComponent } from '../components/selected-passengers/selected-passengers.component';
import { PassengerBookInfo } from './passenger-list';

/** Creates a `removeitem` emitter. It asks the user before it passes an entry to `remove`. */
export function askBeforeRemoving<Entry>(
  remove: (entry: Entry, isRemovePassenger: boolean) => unknown,
): EventEmitter<Entry> {
  const removeitem = new EventEmitter<Entry>();
  const removal = new Submission();
  removeitem.subscribe((entry) =>
    removal.run(async () => {
      if (await AppHelper.confirm(LanguageHelper.getConfirmDeleteTip())) await remove(entry, true);
    }),
  );
  return removeitem;
}

/** Opens the list of the passengers chosen for a booking. */
@Injectable({ providedIn: 'root' })
export class SelectedPassengers {
  private readonly overlays = inject(Overlays);

  /** Resolves when the list has closed. `askBeforeRemoving` makes the emitter. */
  async open<Entry extends PassengerBookInfo>(
    bookInfos$: Observable<Entry[]>,
    removeitem: EventEmitter<Entry>,
  ): Promise<void> {
    await this.overlays.openModal<SelectedPassengersComponent<Entry>>(
      import('../components/selected-passengers/selected-passengers.component').then(
        (m) => m.SelectedPassengersComponent,
      ),
      { bookInfos$, removeitem },
    );
  }
}
