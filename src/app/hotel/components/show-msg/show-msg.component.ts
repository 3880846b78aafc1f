import { Component, Input } from '@angular/core';

/** The terms of a plan, in the supplier's own words. */
@Component({
  selector: 'app-show-msg',
  template: '<p [class.notranslate]="!isTranslated">{{ msg }}</p>',
  styles: `
    p {
      margin: 0;
      padding: 20px;
      overflow-wrap: anywhere;
      line-height: 1.7;
    }
  `,
})
export class ShowMsgComponent {
  @Input() msg = '';
  /** Whether the page translation translates the text. */
  @Input() isTranslated = false;
}
