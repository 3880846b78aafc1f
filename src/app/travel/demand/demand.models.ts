export enum DemandType {
  FlightDemand = 1,
  InternationFlightExchange = 2,
  InternationalFlightRefund = 3,
  InternationFlightIssue = 4,
  InternationFlightExchangeIssue = 5,
  FlightExchange = 6,
  FlightRefund = 7,
  TeamDemand = 8,
  TourDemand = 9,
  VisaDemand = 10,
  CarDemand = 11,
  AirportDemand = 12,
}

export enum CarType {
  PickUpFlight = 'PickUpFlight',
  DeliverFlight = 'DeliverFlight',
  PickUpTrain = 'PickUpTrain',
  DeliverTrain = 'DeliverTrain',
  CharterCar = 'CharterCar',
}

/** The filled fields of a form, under the names that its rows give them. */
export type DemandModel = Partial<Record<string, string | string[]>>;

/** The five car demands, of which one is sent. */
export type OtherDemandModel = Record<`demand${CarType}`, DemandModel>;

export interface SaveDemandDto {
  DemandType: DemandType;
  /** The `CarType` of a car demand. Empty for other demands. */
  Tag: string;
  Demand: DemandModel;
}

/** An airport or a station. */
export interface Place {
  Code: string;
  Name?: string;
  CityCode?: string;
}
