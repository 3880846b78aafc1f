import { Component, Input } from '@angular/core';
import chevronForward from '@icons/chevron-forward.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { textTable } from '@app/core/language/text-table';
import { injectOpenPage } from '@app/core/routing/open-page';
import { InterHotelSearchCondition } from '../../search-condition';

addIcons({ chevronForward });

export const searchRowTexts = textTable(
  { destination: '目的地', nationality: '国籍', guests: '入住人数', adults: '成人', children: '儿童' },
  {
    destination: 'Destination',
    nationality: 'Nationality',
    guests: 'Occupancy',
    adults: ' Adult ',
    children: ' Children',
  },
);

/** Destination, nationality and guests of a search abroad. Each row opens its picker. */
@Component({
  selector: 'app-inter-search-rows',
  templateUrl: './inter-search-rows.component.html',
  styleUrl: '../../../hotel/search-form/rows.scss',
  styles: `
    :host {
      display: block;
      margin-bottom: var(--ui-gap-2);
    }
  `,
  imports: [IonIcon],
})
export class InterSearchRowsComponent {
  @Input({ required: true }) condition?: InterHotelSearchCondition;
  @Input() langOpt = searchRowTexts.chinese;

  private readonly openPage = injectOpenPage();

  onSearchInterCity(): void {
    this.openPage('select-inter-city');
  }

  onSelectNationality(): void {
    this.openPage('select-nationality');
  }

  onAddAdultAndChildren(): void {
    this.openPage('room-count-children');
  }
}
