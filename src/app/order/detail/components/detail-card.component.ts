import { Component, EventEmitter, Input, Output } from '@angular/core';
import idCardOutline from '@icons/id-card-outline.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { RichTextComponent } from '@app/shared/rich-text/rich-text.component';
import { DetailAction, Prose, Section } from '../detail.models';

/** One card of an order's page. */
@Component({
  selector: 'app-detail-card',
  templateUrl: './detail-card.component.html',
  styleUrls: ['../../components/card-button.scss', './detail-card.component.scss'],
  imports: [IonIcon, RichTextComponent],
  host: { class: 'ui-card ui-card__pad' },
})
export class DetailCardComponent {
  @Input({ required: true }) section: Section = { groups: [] };
  @Output() readonly action = new EventEmitter<DetailAction>();
  @Output() readonly proseOpen = new EventEmitter<Prose>();

  constructor() {
    addIcons({ idCardOutline });
  }

  protected toggle(prose: Prose): void {
    prose.isOpen = !prose.isOpen;
    if (prose.isOpen) this.proseOpen.emit(prose);
  }
}
