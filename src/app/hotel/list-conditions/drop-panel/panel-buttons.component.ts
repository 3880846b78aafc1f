import { Component, EventEmitter, Input, Output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { PanelTexts, panelTexts } from '../list-conditions.texts';

@Component({
  selector: 'app-panel-buttons',
  template: `
    <ion-button fill="outline" (click)="clear.emit()">{{ langOpt.Reset }}</ion-button>
    <ion-button (click)="confirm.emit()">{{ langOpt.determine }}</ion-button>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 1fr 2fr;
      gap: var(--ui-gap-3);
      padding: 10px var(--ui-gutter) var(--ui-gap-3);
      border-top: 1px solid var(--ui-line);
    }
    ion-button {
      margin: 0;
    }
  `,
  imports: [IonButton],
})
export class PanelButtonsComponent {
  @Input() langOpt: Pick<PanelTexts, 'Reset' | 'determine'> = panelTexts.chinese;
  @Output() readonly clear = new EventEmitter<void>();
  @Output() readonly confirm = new EventEmitter<void>();
}
