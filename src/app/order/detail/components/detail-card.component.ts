import { Component, EventEmitter, Input, Output } from '@angular/core';
import idCardOutline from '@icons/id-card-outline.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { RichTextComponent } from '@app/shared/rich-text/rich-text.component';
import { DetailAction, Prose, Section } from '../detail.models';

addIcons({ idCardOutline });

/** In the usual column, the last of six Chinese characters would wrap to a second line. */
const LONG_LABEL = 6;

/** One card of an order's page. */
@Component({
  selector: 'app-detail-card',
  templateUrl: './detail-card.component.html',
  styleUrls: ['../../components/card-button.scss', './detail-card.component.scss'],
  imports: [IonIcon, RichTextComponent],
  host: { class: 'ui-card ui-card__pad', '[class.has-long-labels]': 'hasLongLabels' },
})
export class DetailCardComponent {
  @Input({ required: true }) section: Section = { groups: [] };
  @Output() readonly action = new EventEmitter<DetailAction>();
  /** Emits an opened text, which must stay visible. */
  @Output() readonly proseOpen = new EventEmitter<Element>();

  protected get hasLongLabels(): boolean {
    return this.section.groups.some(({ rows }) => rows?.some(({ label = '' }) => label.length >= LONG_LABEL));
  }

  protected toggle(prose: Prose, text: Element): void {
    prose.isOpen = !prose.isOpen;
    if (prose.isOpen && prose.staysInView) this.proseOpen.emit(text);
  }
}
