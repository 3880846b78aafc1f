import { Component } from '@angular/core';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { TRAIN_LIST_CONTROLS } from './train-list-controls';
import { TrainListBasePage, TrainListVariant } from './train-list.base';
import { trainListTexts } from './train-list.texts';

@Component({
  selector: 'app-train-list_en',
  templateUrl: './train-list.page.html',
  styleUrl: './train-list.page.scss',
  imports: [PAGE_CONTROLS, TRAIN_LIST_CONTROLS],
})
export class TrainListEnPage extends TrainListBasePage {
  readonly variant: TrainListVariant = 'en';
  override readonly langOpt = trainListTexts.english;
}
