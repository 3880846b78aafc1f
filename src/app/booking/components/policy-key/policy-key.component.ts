import { Component } from '@angular/core';
import checkmarkCircle from '@icons/checkmark-circle.svg';
import removeCircle from '@icons/remove-circle.svg';
import warning from '@icons/warning.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { textTable, localize } from '@app/core/language/text-table';

addIcons({ checkmarkCircle, removeCircle, warning });

const policyKeyTexts = textTable(
  {
    ok: ['绿色代表', '符合差标'],
    over: ['黄色代表', '违规可以预订'],
    blocked: ['红色代表', '违规不可预订'],
  },
  {
    ok: ['Within', 'policy'],
    over: ['Out of policy,', 'bookable'],
    blocked: ['Out of policy,', 'not bookable'],
  },
);

/** Explains the three colours of the booking buttons below it. */
@Component({
  selector: 'app-policy-key',
  template: `
    <ul class="ui-key">
      @for (sign of signs; track sign) {
        <li class="ui-policy" [class]="sign.look">
          <ion-icon [name]="sign.icon" aria-hidden="true" />
          <span>{{ sign.lines[0] }} <br />{{ sign.lines[1] }}</span>
        </li>
      }
    </ul>
  `,
  imports: [IonIcon],
})
export class PolicyKeyComponent {
  private readonly langOpt = localize(policyKeyTexts);
  protected readonly signs = [
    { look: 'is-ok', icon: 'checkmark-circle', lines: this.langOpt.ok },
    { look: 'is-over', icon: 'warning', lines: this.langOpt.over },
    { look: 'is-blocked', icon: 'remove-circle', lines: this.langOpt.blocked },
  ];
}
