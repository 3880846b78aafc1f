import { TmcEntity } from './company.models';

type NumberField = {
  [Name in keyof TmcEntity]-?: Required<TmcEntity>[Name] extends number ? Name : never;
}[keyof TmcEntity];

/** Complete by its type: a new code of `TmcEntity` compiles only once it stands here too. */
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
 * The server writes a company's codes now as numbers, now as text, and a "2" that equals no code would send an order
 * out without its approval. So every answer's company record passes here first.
 */
export function companyRecord(answer: TmcEntity): TmcEntity {
  const record = { ...answer };
  for (const name in numberFields) {
    const value: unknown = Reflect.get(record, name);
    if (typeof value === 'string') Reflect.set(record, name, Number(value));
  }
  return record;
}
