import { BookingBlock, BookingForm } from '@app/booking/form/form.models';
import { AccountNumber12306 } from '../../railway-account/railway-account.models';
import { TrainEntity, TrainPassengerBookInfo, TrainSeatEntity } from '../../train.models';

/** One passenger on one train: a block of the form. */
export interface TrainCombinedInfoModel extends BookingBlock<TrainPassengerBookInfo> {
  train: TrainEntity;
  /** Type and price are read from here, because an agent's passenger may have no policy verdict. */
  seat: TrainSeatEntity;
}

export interface TrainBookForm extends BookingForm<TrainCombinedInfoModel> {
  /** The account from the initialise answer. The page's `RailwayAccount` knows the current one. */
  initialAccount?: AccountNumber12306;
}
