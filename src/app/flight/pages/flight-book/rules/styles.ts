import { domesticTimeStamp } from '@app/core/app-helper/dates';
import * as usual from '@app/tmc/booking/styles';
import { TmcEntity } from '@app/tmc/models/company.models';
import { FlightSegmentEntity } from '../../../models/flight.models';

const INSURANCE_CLOSES_HOURS_BEFORE = 2;

/** The flight pages also differ in their insurance rules. */
export interface FlightBookStyle extends usual.BookingStyle {
  isInsurable(segment: FlightSegmentEntity | undefined): boolean;
  isForcedInsuranceLocked(tmc: TmcEntity): boolean;
}

export const defaultStyle: FlightBookStyle = {
  ...usual.defaultStyle,
  isInsurable: () => true,
  isForcedInsuranceLocked: (tmc) => !!tmc.MandatoryBuyInsurance,
};

export const baseStyle: FlightBookStyle = {
  ...usual.baseStyle,
  isInsurable: (segment) =>
    !segment?.TakeoffTime ||
    (domesticTimeStamp(segment.TakeoffTime) - Date.now()) / 3_600_000 > INSURANCE_CLOSES_HOURS_BEFORE,
  isForcedInsuranceLocked: () => true,
};

export const englishStyle: FlightBookStyle = { ...baseStyle, ...usual.englishStyle };
