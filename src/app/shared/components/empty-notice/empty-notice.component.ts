import { Component, Input } from '@angular/core';
import { localize } from '@app/core/language/text-table';
import { loadingTexts } from '../loading/loading.texts';
import { OrComponent } from '../or/or.component';

/** "Nothing found" as a whole page. Projected content appears below the text. */
@Component({
  selector: 'app-empty-notice',
  template: `
    <div class="ui-empty">
      <app-or-comp>{{ text || langOpt.nothingFound }}</app-or-comp>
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
  protected readonly langOpt = localize(loadingTexts);
}
