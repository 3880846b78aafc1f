export enum OrderStatusType {
  Cancel = 1,
  Finish = 2,
  WaitHandle = 3,
  WaitPay = 4,
  WaitDelivery = 5,
  WaitSign = 6,
}

export enum OrderFlightTicketType {
  Domestic = 1,
  International = 2,
  GP = 3,
}

export enum OrderFlightTicketStatusType {
  Booking = 1,
  Booked = 2,
  Issuing = 3,
  Issued = 4,
  Refunding = 5,
  Refunded = 6,
  BookExchanging = 7,
  BookExchanged = 8,
  Exchanging = 9,
  Exchanged = 10,
  ChangeTicket = 11,
  IssueUsed = 12,
  ExchangeUsed = 13,
  Abolishing = 14,
  Abolish = 15,
  Exception = 16,
  ExchangeAbolishing = 17,
}

// Train tickets pass through the same states.
export { OrderFlightTicketStatusType as OrderTrainTicketStatusType };

export enum OrderFlightTripStatusType {
  Normal = 1,
  Exchange = 2,
  Refund = 3,
}

export enum OrderHotelType {
  Domestic = 1,
  International = 2,
}

export enum OrderHotelStatusType {
  Booking = 1,
  Booked = 2,
  Checkout = 3,
  NoShow = 4,
  WaitPay = 5,
  Paying = 6,
  PayFailure = 7,
  Refunded = 8,
  Abolishing = 9,
  Abolish = 10,
  Exception = 11,
}

export enum HotelPaymentType {
  Prepay = 1,
  SelfPay = 2,
  Settle = 4,
}

export enum OrderInsuranceStatusType {
  Booking = 1,
  Booked = 2,
  WaitPay = 3,
  Paying = 4,
  PayFailure = 5,
  Refunded = 6,
  Abolishing = 7,
  Abolish = 8,
  Exception = 9,
}

export enum OrderPayStatusType {
  Effective = 1,
  Invalid = 2,
  Auditting = 3,
}

export enum TrainSupplierType {
  HangTian = 1,
}

export enum TrainBookType {
  Offline = 1,
  HangTian = 2,
}

/** The state of an approval. */
export enum TaskStatusType {
  Created = 1,
  Waiting = 2,
  Passed = 3,
  Rejected = 4,
  Closed = 5,
}
