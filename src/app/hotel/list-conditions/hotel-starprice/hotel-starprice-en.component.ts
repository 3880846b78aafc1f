import { NgTemplateOutlet } from '@angular/common';
import { Component } from '@angular/core';
import { IonRange } from '@ionic/angular/ion-range';
import { PanelButtonsComponent } from '../drop-panel/panel-buttons.component';
import { HotelStarpriceBase } from './hotel-starprice.base';

@Component({
  selector: 'app-hotel-starprice_en',
  templateUrl: './hotel-starprice.component.html',
  styleUrl: './hotel-starprice.component.scss',
  imports: [IonRange, NgTemplateOutlet, PanelButtonsComponent],
})
export class HotelStarpriceEnComponent extends HotelStarpriceBase {
  protected readonly columns = 3;
}
