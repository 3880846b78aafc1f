import { AppHelper } from '@app/core/app-helper/app-helper';
import { FlightSegmentEntity } from '../models/flight.models';
import { FlightRowTexts } from './flight-row.texts';

export const mealText = (flight: FlightSegmentEntity, texts: FlightRowTexts) =>
  `${(flight.Meal ? texts.has : texts.no) ?? ''}${texts.meal ?? ''}`;

/** Explains the agreement mark without letting the tap open the row around it. */
export function showAgreement(event: Event, texts: FlightRowTexts): void {
  event.stopPropagation();
  AppHelper.alert(texts.agreementDesc ?? '');
}
