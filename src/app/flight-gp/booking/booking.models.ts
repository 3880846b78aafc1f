import { FareRuleTexts, FlightCabinEntity, FlightSegmentEntity } from '@app/flight/models/flight.models';
import { InitialBookDto, InsuranceProductEntity } from '@app/tmc/models/booking.models';
import { OrderTravelPayType } from '@app/tmc/models/order.models';
import { CardBinEntity, FlightGpFrequentFlyer, FrequentFlyerRecord } from '../passengers/passenger.models';

export interface FlightGpRouteDto {
  Seg?: number;
  Segment?: FlightSegmentEntity;
  Fare?: FlightCabinEntity;
}

export interface FlightGpInitBookDto {
  Routes: FlightGpRouteDto[];
}

export interface FlightGpInitialBookDto extends InitialBookDto {
  Routes?: (FlightGpRouteDto & FareRuleTexts)[];
  InsuranceResult?: { Products?: InsuranceProductEntity[] };
  /** An insurance must be bought. */
  IsCompelBuyIns?: boolean;
  DefaultPayType?: { Key?: number | string };
  CardBins?: CardBinEntity[];
  FrequentPassengers?: FrequentFlyerRecord[];
}

export interface FlightGpPassengerDto extends Pick<FlightGpFrequentFlyer, 'Name' | 'Number' | 'Mobile'> {
  Pid?: FlightGpFrequentFlyer['Id'];
  Type: number;
  /** The verification's `Tag`. */
  GPValidateStatus?: string;
  GPOrganization: string;
  GPCardBin: string;
  GPCardName: string;
}

export interface FlightGpLinkman {
  Name: string;
  Mobile: string;
  Email: string;
}

export interface FlightGpBookDto {
  PassengerDtos: FlightGpPassengerDto[];
  Linkman: FlightGpLinkman;
  FlightCabin: FlightCabinEntity;
  FlightSegment: FlightSegmentEntity;
  Insurance?: InsuranceProductEntity;
  PayType?: OrderTravelPayType;
  /** False saves the order without issuing its tickets. */
  IsAllowIssueTicket: boolean;
}
