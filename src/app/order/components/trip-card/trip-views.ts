import { shortAirportName } from '@app/shared/airport-name';
import { OrderTravelPayType } from '@app/tmc/models/order.models';
import { OrderInsuranceStatusType } from '../../models/order-status.models';
import { OrderTripEntity } from '../../models/order.models';
import { isOneOf } from '../../order-rules';

/** The differences between the cards of flights and trains, and between their languages. */
export interface JourneyView {
  icon: 'airplane' | 'train';
  product: string;
  dateLabel: string;
  from?: string;
  to?: string;
  /** Shown below the line between the two ends. */
  remark?: string;
  products?: string;
  canInsure: boolean;
  isEnglish?: boolean;
}

export const flightView = (trip: OrderTripEntity): JourneyView => ({
  icon: 'airplane',
  product: '机票',
  dateLabel: '起飞日期：',
  from: shortAirportName(trip.FromName),
  to: shortAirportName(trip.ToName),
  remark: trip.Number,
  canInsure: true,
});

export const trainView = (trip: OrderTripEntity): JourneyView => ({
  icon: 'train',
  product: '火车',
  dateLabel: '发车时间：',
  from: trip.FromName,
  to: trip.ToName,
  remark: trip.duration,
  canInsure: true,
});

export const englishFlightView = (trip: OrderTripEntity): JourneyView => ({
  ...flightView(trip),
  product: 'Plane',
  remark: '',
  isEnglish: true,
});

export const englishTrainView = (trip: OrderTripEntity): JourneyView => ({
  ...trainView(trip),
  product: 'Train',
  remark: '',
  products: trip.trainProducts?.map(({ Name, Price }) => `${Name}(${Price})`).join(' '),
  canInsure: false,
  isEnglish: true,
});

/** The first insurance that waits for the traveller's own payment. */
export const getOrderInsurad = (trip?: OrderTripEntity) =>
  trip?.OrderInsurances?.find(
    ({ Status, TravelPayType }) =>
      isOneOf(Status, OrderInsuranceStatusType.Booking) && isOneOf(TravelPayType, OrderTravelPayType.Person),
  );

export const boughtInsurancesOf = (trip?: OrderTripEntity) =>
  trip?.OrderInsurances?.filter(({ Status }) => isOneOf(Status, OrderInsuranceStatusType.Booked)) ?? [];
