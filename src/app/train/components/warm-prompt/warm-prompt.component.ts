import { Component } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';

/** The railway's rules on buying, refunding and changing tickets. It opens as a popover of the class "warm-prompt". */
@Component({
  selector: 'app-warm-prompt',
  templateUrl: './warm-prompt.component.html',
  styleUrls: ['../../../../theme/_panel.scss', './warm-prompt.component.scss'],
  imports: [IonButton],
})
export class WarmPromptComponent {
  private readonly overlay = injectOwnOverlay();

  protected onGoIt(): void {
    void this.overlay.close();
  }
}
