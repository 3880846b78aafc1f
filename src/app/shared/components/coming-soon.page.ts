import { Component } from '@angular/core';
import { PAGE_CONTROLS } from '../page-controls';
import { textTable, textsInUse } from '@app/core/language/text-table';

const comingSoonTexts = textTable(
  { title: '即将上线', note: '这个页面还在建设中' },
  { title: 'Coming soon', note: 'This page is not ready yet' },
);

/** Says that a page is not built yet and offers the way back. */
@Component({
  selector: 'app-coming-soon',
  template: `
    <ion-header>
      <ion-toolbar>
        <app-back-button slot="start" />
        <ion-title>{{ langOpt.title }}</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content fixedSlotPlacement="before">
      <div class="ui-foothills" slot="fixed"></div>
      <p class="ui-empty">{{ langOpt.note }}</p>
    </ion-content>
  `,
  imports: [PAGE_CONTROLS],
})
export class ComingSoonPage {
  readonly langOpt = textsInUse(comingSoonTexts);
}
