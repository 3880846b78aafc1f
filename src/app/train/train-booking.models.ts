import { InitialAnswer } from '@app/booking/form/initial-answer';
import { InsuranceProductEntity, PassengerDto } from '@app/tmc/models/booking.models';
import { AccountNumber12306 } from './railway-account/railway-account.models';
import { TrainEntity } from './train.models';

export interface TrainPassengerDto extends PassengerDto {
  Train?: TrainEntity & { InsuranceProducts?: InsuranceProductEntity[] };
  /** Always empty: the chosen product travels inside `Train`. */
  InsuranceProducts?: never[];
}

export interface TrainInitialAnswer extends InitialAnswer {
  AccountNumber12306?: AccountNumber12306;
}
