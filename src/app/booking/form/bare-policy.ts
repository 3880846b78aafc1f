import { PolicyEntity } from '@app/tmc/models/staff.models';

const NO_DESCRIPTIONS: PolicyEntity = {
  FlightDescription: null,
  TrainDescription: null,
  TrainSeatType: null,
  TrainSeatTypeName: null,
  TrainUpperSeatType: null,
  TrainUpperSeatTypeArray: null,
  TrainUpperSeatTypeName: null,
  HotelDescription: null,
  Setting: null,
};

/** For an initialise request: a copy without what is only there to be shown. */
export const barePolicy = (policy: PolicyEntity | undefined) => policy && { ...policy, ...NO_DESCRIPTIONS };
