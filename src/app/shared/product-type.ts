export enum FlightHotelTrainType {
  Flight = 1,
  Hotel = 2,
  Train = 3,
  HotelInternational = 4,
  InternationalFlight = 5,
}
