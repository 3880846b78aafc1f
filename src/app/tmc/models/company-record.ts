import { TmcEntity } from './company.models';

type NumberField = {
  [Name in keyof TmcEntity]-?: Required<TmcEntity>[Name] extends number ? Name : never;
}[keyof TmcEntity];

/** The type requires all number fields: a new one in `TmcEntity` does not compile until it is added here. */
const numberFields: Record<NumberField, true> = {
  RegionType: true,
  TravelApprovalType: true,
  FlightApprovalType: true,
  HotelApprovalType: true,
  TrainApprovalType: true,
  InternationalHotelApprovalType: true,
  FlightPayType: true,
  IntFlightPayType: true,
  HotelPayType: true,
  InternationalHotelPayType: true,
  TrainPayType: true,
  TrainExchangeOnlineFee: true,
};

/**
 * Converts a company's codes to numbers, because the server sometimes sends them as text. A "2" would match no code, and an order
 * would be sent without its approval. So use this for the company record of every response.
 */
export function companyRecord(answer: TmcEntity): TmcEntity {
  const record = { ...answer };
  for (const name in numberFields) {
    const value: unknown = Reflect.get(record, name);
    if (typeof value === 'string') Reflect.set(record, name, Number(value));
  }
  return record;
}
