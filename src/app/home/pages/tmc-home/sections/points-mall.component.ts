import { Component, Input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import giftOutline from '@icons/gift-outline.svg';
import { ConfigEntity } from '@app/core/config/config.service';
import { IonIcon, addIcons } from '@app/core/icons';
import { LazyLoadDirective } from '@app/shared/pictures/lazy-load.directive';
import { PointsMall, SIGN_IN_POINTS } from '../state/points-mall';

addIcons({ giftOutline });

/** The cards of the points mall, which exists in Chinese only. */
@Component({
  selector: 'app-points-mall',
  templateUrl: './points-mall.component.html',
  styleUrl: './points-mall.component.scss',
  host: { class: 'notranslate', lang: 'zh-CN' },
  imports: [IonButton, IonIcon, LazyLoadDirective],
})
export class PointsMallComponent {
  @Input() mall?: PointsMall;
  @Input() config?: ConfigEntity;

  protected readonly signInPoints = SIGN_IN_POINTS;
}
