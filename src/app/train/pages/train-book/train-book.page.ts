import { Component } from '@angular/core';
import { BookBlockComponent } from '@app/booking/components/book-form/book-block.component';
import { BOOKING_CONTROLS } from '@app/booking/flow/booking-controls';
import {
  TrainListItemComponent,
  TrainListItemEnComponent,
} from '../../components/train-list-item/train-list-item.component';
import { baseStyle } from './rules/styles';
import { TrainBookBase } from './train-book.base';
import { trainBookTexts } from './train-book.texts';

/** The booking page of the base style. */
@Component({
  selector: 'app-train-book',
  templateUrl: './train-book.page.html',
  styleUrl: './train-book.page.scss',
  imports: [BOOKING_CONTROLS, BookBlockComponent, TrainListItemComponent, TrainListItemEnComponent],
})
export class TrainBookPage extends TrainBookBase {
  readonly langOpt = trainBookTexts.chinese;
  protected readonly style = baseStyle;
}

@Component({
  selector: 'app-train-book_en',
  templateUrl: './train-book.page.html',
  styleUrl: './train-book.page.scss',
  imports: [BOOKING_CONTROLS, BookBlockComponent, TrainListItemComponent, TrainListItemEnComponent],
})
export class TrainBookEnPage extends TrainBookPage {
  override readonly langOpt = trainBookTexts.english;
}
