import { Directive, EventEmitter, Input, OnChanges, Output } from '@angular/core';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { LanguageHelper } from '@app/core/language/language-helper';
import { isOnSale, seatsByPrice } from '../../rules/train-offers';
import { TrainBookInfo, TrainEntity, TrainSeatEntity } from '../../train.models';
import { RowStyle } from './row-styles';
import { trainRowTexts } from './train-row.texts';

const TIP_MS = 2000;

/** One train: a row of the list whose seats open under it or, given a seat, the summary of a choice. */
@Directive()
export abstract class TrainListItemBase implements OnChanges {
  @Input() train?: TrainEntity;
  @Input() seat?: TrainSeatEntity;
  @Input() bookInfo?: TrainBookInfo;
  @Input() showBookBtn = true;
  @Input() isShowSelectSeatLocation = true;
  @Input() selectSeatLocation?: string;
  @Input() langOpt = trainRowTexts.chinese;
  @Output() readonly bookTicket = new EventEmitter<TrainSeatEntity>();
  @Output() readonly scheduleEmit = new EventEmitter<void>();
  @Output() readonly seatPicker = new EventEmitter<string>();

  protected abstract readonly style: RowStyle;
  protected readonly idCardTip = LanguageHelper.Train.getCanSwipeIdCardTip();
  protected travelTime = '';
  /** Cheapest first. */
  protected seats: { seat: TrainSeatEntity; name: string; count: string; isOnSale: boolean }[] = [];
  protected hasTickets = false;
  /** The cheapest price, which the row names, buys a ticket that is left. */
  protected isPriceOnSale = false;

  ngOnChanges(): void {
    const { style, train } = this;
    this.travelTime = style.travelTime(train?.TravelTimeName ?? '', !!this.seat);
    this.seats = seatsByPrice(train).map((seat) => ({
      seat,
      name: style.seatName(seat.SeatTypeName ?? '', false),
      count: style.stripCount(seat),
      isOnSale: isOnSale(seat),
    }));
    const onSale = this.seats.filter((cell) => cell.isOnSale);
    this.hasTickets = !!onSale.length;
    this.isPriceOnSale = Number(onSale.at(0)?.seat.SalesPrice) === Number(this.seats.at(0)?.seat.SalesPrice);
  }

  onShowSeats(train: TrainEntity): void {
    if (this.hasTickets && !this.seat) train.isShowSeats = !train.isShowSeats;
  }

  onShowTip(event: Event): void {
    event.stopPropagation();
    if (this.style.isDefault) void AppHelper.alert(this.idCardTip);
    else void AppHelper.toast(this.idCardTip, TIP_MS, 'middle');
  }

  onScheduls(event: Event): void {
    event.stopPropagation();
    this.scheduleEmit.emit();
  }

  onBookTicket(seat: TrainSeatEntity): void {
    if (!isOnSale(seat)) return void AppHelper.alert('余票不足!');
    if (this.train) this.train.BookSeatType = seat.SeatType;
    this.bookTicket.emit(seat);
  }
}
