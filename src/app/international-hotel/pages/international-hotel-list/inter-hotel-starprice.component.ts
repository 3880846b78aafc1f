import { NgTemplateOutlet } from '@angular/common';
import { Component } from '@angular/core';
import { IonRange } from '@ionic/angular/ion-range';
import { PanelButtonsComponent } from '@app/hotel/list-conditions/drop-panel/panel-buttons.component';
import { HotelStarpriceBase } from '@app/hotel/list-conditions/hotel-starprice/hotel-starprice.base';
import { limitTexts } from '@app/hotel/list-conditions/list-conditions.texts';

@Component({
  selector: 'app-inter-hotel-starprice',
  templateUrl: '../../../hotel/list-conditions/hotel-starprice/hotel-starprice.component.html',
  styleUrl: '../../../hotel/list-conditions/hotel-starprice/hotel-starprice.component.scss',
  imports: [IonRange, NgTemplateOutlet, PanelButtonsComponent],
})
export class InterHotelStarpriceComponent extends HotelStarpriceBase {
  protected override readonly isRangeFirst = true;
  protected readonly columns = 3;
  protected readonly tooMany = limitTexts.chinese.tooMany;
}
