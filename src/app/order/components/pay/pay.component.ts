import { Component, Directive, Input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import checkmarkCircle from '@icons/checkmark-circle.svg';
import ellipseOutline from '@icons/ellipse-outline.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { offeredPayWays } from '../../payment/pay-ways';
import { PayWay } from '../../payment/pay.models';
import { payTexts } from '../../payment/pay.texts';

addIcons({ checkmarkCircle, ellipseOutline });

/** Lets the traveller choose how to pay, and closes with his choice. */
@Directive()
export abstract class PayBaseComponent implements OnInit {
  /** Ways to offer before the built-in ones. */
  @Input() payWays?: readonly PayWay[];

  protected abstract readonly langOpt: typeof payTexts.chinese;
  protected readonly overlay = injectOwnOverlay<PayWay | undefined>();
  protected ways: PayWay[] = [];
  protected chosen?: PayWay;

  ngOnInit(): void {
    this.ways = offeredPayWays(this.payWays);
    this.chosen = this.ways[0];
  }
}

@Component({
  selector: 'app-pay-comp',
  templateUrl: './pay.component.html',
  styleUrl: './pay.component.scss',
  imports: [IonButton, IonIcon],
})
export class PayComponent extends PayBaseComponent {
  protected readonly langOpt = payTexts.chinese;
}

@Component({
  selector: 'app-pay-comp_en',
  templateUrl: './pay.component.html',
  styleUrl: './pay.component.scss',
  imports: [IonButton, IonIcon],
})
export class PayEnComponent extends PayBaseComponent {
  protected readonly langOpt = payTexts.english;
}
