import { Component, Input, booleanAttribute } from '@angular/core';
import { localize } from '@app/core/language/text-table';
import { loadingTexts } from '../loading/loading.texts';
import { OrComponent } from '../or/or.component';

/** "Nothing found" as a whole page. Projected content appears below the text. */
@Component({
  selector: 'app-empty-notice',
  template: `
    <div class="ui-empty">
      <app-or-comp>{{ text || (isLost ? langOpt.handOverLost : langOpt.nothingFound) }}</app-or-comp>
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
  /** For a page that gets its data from the previous page and loses it on a reload. */
  @Input({ transform: booleanAttribute }) isLost = false;
  protected readonly langOpt = localize(loadingTexts);
}
