import { Component, Input, OnInit, ViewChild } from '@angular/core';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import { IonList } from '@ionic/angular/ion-list';
import { Timers } from '@app/core/async/timers';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { BoundList } from './bound-list';

const CLOSING_TIME = 300;

/** A page with a list of bound items, edit mode and swipe. A projected `p` appears above the rows, all else below. */
@Component({
  selector: 'app-bound-list',
  templateUrl: './bound-list.component.html',
  styles: `
    ion-list.ui-card {
      margin: var(--ui-gap-3) var(--ui-gutter) 0;
      padding: 0;
    }
  `,
  host: { class: 'ion-page' },
  imports: [PAGE_CONTROLS, IonItemOption, IonItemOptions, IonItemSliding],
})
export class BoundListComponent implements OnInit {
  @Input({ required: true }) heading = '';
  @Input({ required: true }) bound?: BoundList;
  /** Shows a notice if the list is empty. For a page without other content. */
  @Input() saysWhenEmpty = false;

  protected toggleChecked = false;
  private readonly timers = new Timers();
  @ViewChild(IonList) private rows?: IonList;

  ngOnInit(): void {
    void this.bound?.list.refresh();
  }

  protected toggleDeleteButton(): void {
    void this.rows?.closeSlidingItems();
    if (this.toggleChecked) this.timers.after(CLOSING_TIME, () => (this.toggleChecked = false));
    else this.toggleChecked = true;
  }

  protected onSlidingItemDrag(): void {
    this.toggleChecked = false;
  }
}
