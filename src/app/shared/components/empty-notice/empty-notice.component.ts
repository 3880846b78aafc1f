import { Component, Input } from '@angular/core';
import { textsInUse } from '@app/core/language/text-table';
import { loadingTexts } from '../loading/loading.texts';
import { OrComponent } from '../or/or.component';

/** "Nothing found" as a whole page. What is put inside stands under the text. */
@Component({
  selector: 'app-empty-notice',
  template: `
    <div class="ui-empty">
      <app-or-comp>{{ text || texts.nothingFound }}</app-or-comp>
      <ng-content />
    </div>
    <div class="ui-foothills"></div>
  `,
  styles: `
    :host {
      display: block;
    }
    .ui-foothills {
      z-index: -1;
    }
  `,
  imports: [OrComponent],
})
export class EmptyNoticeComponent {
  @Input() text = '';
  protected readonly texts = textsInUse(loadingTexts);
}
