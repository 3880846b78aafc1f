import { isInTimeForInsurance } from '@app/booking/form/insurance';
import * as usual from '@app/booking/form/styles';
import { travelDocuments } from '@app/booking/passengers/documents';
import { TmcEntity } from '@app/tmc/models/company.models';
import { FlightSegmentEntity } from '../../../models/flight.models';

/** The flight pages also differ in their insurance rules. */
export interface FlightBookStyle extends usual.BookingStyle {
  isInsurable(segment: FlightSegmentEntity | undefined): boolean;
  isForcedInsuranceLocked(tmc: TmcEntity): boolean;
}

export const defaultStyle: FlightBookStyle = {
  ...usual.defaultStyle,
  documents: travelDocuments.flightDf,
  isInsurable: () => true,
  isForcedInsuranceLocked: (tmc) => !!tmc.MandatoryBuyInsurance,
};

export const baseStyle: FlightBookStyle = {
  ...usual.baseStyle,
  documents: travelDocuments.flight,
  isInsurable: (segment) => isInTimeForInsurance(segment?.TakeoffTime),
  isForcedInsuranceLocked: () => true,
};

export const englishStyle: FlightBookStyle = { ...baseStyle, ...usual.englishStyle };
