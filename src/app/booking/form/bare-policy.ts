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

/** A copy for the initialise request, without the fields that are only displayed. */
export const barePolicy = (policy: PolicyEntity | undefined) => policy && { ...policy, ...NO_DESCRIPTIONS };
