import { Component, inject } from '@angular/core';
import alertCircleOutline from '@icons/alert-circle-outline.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { TmcService } from '@app/tmc/tmc.service';

addIcons({ alertCircleOutline });

/** Tells the user that an official card is required. Hidden for agents, who can also verify a passenger by budget unit. */
@Component({
  selector: 'app-gp-hint',
  template: `
    @if (!tmcService.isAgent) {
      <p class="ui-note">
        <ion-icon name="alert-circle-outline" aria-hidden="true" />
        <span>政府采购机票仅支持公务卡验证，如需预算单位验证，请联系您的机票服务商，谢谢您的配合！</span>
      </p>
    }
  `,
  imports: [IonIcon],
})
export class GpHintComponent {
  protected readonly tmcService = inject(TmcService);
}
