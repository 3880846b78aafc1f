/** The payer of an order. */
export enum OrderTravelPayType {
  Company = 1,
  Person = 2,
  Balance = 3,
  Credit = 4,
}

export enum OrderTravelType {
  Business = 1,
  Person = 2,
}

export interface PreparedEmail {
  ToEmails: string[];
  Subject: string;
  /** HTML. */
  Body: string;
}

export interface PreparedSms {
  ToMobiles: string[];
  Body: string;
}

export const isPaidByTraveller = (payType?: OrderTravelPayType | string) =>
  [OrderTravelPayType.Person, OrderTravelPayType.Credit].includes(Number(payType));
