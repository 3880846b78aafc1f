import { NgTemplateOutlet } from '@angular/common';
import { Component } from '@angular/core';
import { IonRange } from '@ionic/angular/ion-range';
import { PanelButtonsComponent } from '@app/hotel/list-conditions/drop-panel/panel-buttons.component';
import { HotelStarpriceBase } from '@app/hotel/list-conditions/hotel-starprice/hotel-starprice.base';
import { ANY_PRICE } from '../../rules/requests';

@Component({
  selector: 'app-inter-hotel-starprice',
  templateUrl: '../../../hotel/list-conditions/hotel-starprice/hotel-starprice.component.html',
  styleUrl: '../../../hotel/list-conditions/hotel-starprice/hotel-starprice.component.scss',
  imports: [IonRange, NgTemplateOutlet, PanelButtonsComponent],
})
export class InterHotelStarpriceComponent extends HotelStarpriceBase {
  protected override readonly isRangeFirst = true;
  protected readonly columns = 3;

  /** Removes the price limit at once, so that the next sort or keyword does not use it. */
  override onResetCustomePrice(): void {
    super.onResetCustomePrice();
    this.query.EndPrice = ANY_PRICE;
  }

  override onReset(): void {
    super.onReset();
    this.query.BeginPrice = undefined;
  }
}
