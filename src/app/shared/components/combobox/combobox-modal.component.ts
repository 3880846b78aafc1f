import { AsyncPipe } from '@angular/common';
import { Component, EventEmitter, Input } from '@angular/core';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { Observable } from 'rxjs';
import { Timers } from '@app/core/async/timers';
import { localize } from '@app/core/language/text-table';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { PAGE_CONTROLS } from '../../page-controls';
import { FlyInOutDirective } from '../fly-in-out/fly-in-out.directive';
import { comboboxTexts } from './combobox.texts';

export interface ComboboxItem {
  Text: string;
}

/** Closes with the row that was tapped, or else with the typed text as a new item. */
@Component({
  selector: 'app-combobox-modal',
  template: `
    <ion-header>
      <ion-toolbar>
        <app-back-button slot="start" [backFn]="back" />
        <form (submit)="$event.preventDefault(); onTextChange(true)">
          <ion-searchbar
            name="searchbar"
            enterkeyhint="search"
            [animated]="true"
            [placeholder]="langOpt.query"
            [value]="keyValue"
            (ionInput)="onInput($event.detail.value)"
          />
          <button type="submit">{{ langOpt.search }}</button>
        </form>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      <div class="ui-card ui-rows ui-picks">
        @for (item of dataSource | async; track item.Text) {
          <button type="button" appFlyInOut (click)="onClick(item)">{{ item.Text }}</button>
        }
      </div>
    </ion-content>
  `,
  styles: `
    form {
      display: flex;
      align-items: center;
      padding-inline-end: var(--ui-gap-2);
    }
    form button {
      flex: none;
      min-width: var(--ui-touch);
      min-height: var(--ui-touch);
      font: inherit;
      color: var(--ion-color-secondary);
    }
    button {
      overflow-wrap: anywhere;
    }
  `,
  imports: [PAGE_CONTROLS, AsyncPipe, FlyInOutDirective, IonSearchbar],
})
export class ComboboxModalComponent {
  @Input() dataSource?: Observable<ComboboxItem[]>;
  @Input() textChange?: EventEmitter<string>;
  @Input() keyValue = '';

  protected readonly langOpt = localize(comboboxTexts);
  private readonly overlay = injectOwnOverlay<ComboboxItem>();
  private readonly timers = new Timers();

  readonly back = () => this.onClick({ Text: this.keyValue });

  constructor() {
    this.timers.after(100, () => this.onTextChange(false));
  }

  onTextChange(isSubmitted: boolean): void {
    this.timers.cancelAll();
    this.textChange?.emit(this.keyValue);
    if (this.textChange && isSubmitted) void this.back();
  }

  onClick(item: ComboboxItem): Promise<void> {
    return this.overlay.close(item);
  }

  // The search bar's own debounce is not used: a quick tap on a button would still find the old text.
  protected onInput(text?: string | null): void {
    this.keyValue = text ?? '';
    this.timers.cancelAll();
    this.timers.after(300, () => this.onTextChange(false));
  }
}
