import { Component, EventEmitter, Input, Output } from '@angular/core';
import { textTable, localize } from '@app/core/language/text-table';
import { CityRow } from './city-picker.models';

/** Browser translation turns a Chinese character into about three letters. */
const lettersForCharacter = textTable('.', '...');

/** Places as buttons, up to three in a row. */
@Component({
  selector: 'app-city-grid',
  template: `
    @for (row of rows; track $index) {
      <div [style.--columns]="row.columns">
        @for (cell of row.cells; track $index) {
          <button
            type="button"
            [class.is-on]="cell.city === chosen"
            [class.is-long]="lengthOf(cell.label) >= 5"
            [class.is-longer]="lengthOf(cell.label) >= 10"
            (click)="choose.emit(cell.city)"
          >
            {{ cell.label }}
          </button>
        }
      </div>
    }
  `,
  styles: `
    :host,
    div {
      display: grid;
      gap: var(--ui-gap-2);
    }
    div {
      grid-template-columns: repeat(var(--columns), minmax(0, 1fr));
    }
    button {
      min-height: var(--ui-touch);
      padding: var(--ui-gap-1) 6px;
      border-radius: var(--ui-radius-control);
      background: var(--ui-surface);
      font: 400 var(--ui-text-md) / 1.3 var(--ion-font-family);
      color: var(--ion-text-color);
      overflow-wrap: anywhere;
      text-wrap: balance;
    }
    .is-long {
      padding-inline: 2px;
      font-size: var(--ui-text-sm);
    }
    .is-longer {
      font-size: var(--ui-text-xs);
    }
    .is-on,
    button:active {
      background: var(--ui-primary-soft);
      color: var(--ion-color-primary);
    }
  `,
})
export class CityGridComponent<City> {
  @Input({ required: true }) rows: CityRow<City>[] = [];
  @Input() chosen?: City;
  @Output() readonly choose = new EventEmitter<City>();

  // Read on each call, because the picker stays alive when the language changes.
  protected lengthOf(label: string): number {
    return label.replace(/[^ -~]/g, localize(lettersForCharacter)).length;
  }
}
