import { NgTemplateOutlet } from '@angular/common';
import { Component, Input } from '@angular/core';
import chevronUpOutline from '@icons/chevron-up-outline.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { RichTextComponent } from '@app/shared/rich-text/rich-text.component';
import { InfoRow } from '../../rules/hotel-info';

addIcons({ chevronUpOutline });

/** The information about a hotel. A tap on a long text shows all of it, without markup. */
@Component({
  selector: 'app-hotel-info',
  templateUrl: './hotel-info.component.html',
  styleUrl: './hotel-info.component.scss',
  imports: [IonIcon, NgTemplateOutlet, RichTextComponent],
})
export class HotelInfoComponent {
  @Input() rows: readonly InfoRow[] = [];
  /** The text to append, by tag. */
  @Input() suffixes: Partial<Record<string, string>> = {};
  /** If false, all texts are plain, and a long text is cut to one line. */
  @Input() hasMarkup = false;

  protected readonly opened = new Set<InfoRow>();

  protected toggle(row: InfoRow): void {
    if (!this.opened.delete(row)) this.opened.add(row);
  }
}
