import { BookingBlock, BookingForm } from '@app/booking/form/form.models';
import { AccountNumber12306 } from '../../railway-account/railway-account.models';
import { TrainEntity, TrainPassengerBookInfo, TrainSeatEntity } from '../../train.models';

/** One passenger on one train: a block of the form. */
export interface TrainCombinedInfoModel extends BookingBlock<TrainPassengerBookInfo> {
  train: TrainEntity;
  /** Type and price come from here, not from the verdict, which an agent's passenger may lack. */
  seat: TrainSeatEntity;
}

export interface TrainBookForm extends BookingForm<TrainCombinedInfoModel> {
  /** As the initialise answer named it; the page's `RailwayAccount` knows what has become of it since. */
  initialAccount?: AccountNumber12306;
}
