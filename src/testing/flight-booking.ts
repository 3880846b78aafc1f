import { FlightPassengerBookInfo } from '@app/flight/models/flight-choice.models';
import { FlightPolicy } from '@app/flight/models/flight.models';
import { TmcEntity } from '@app/tmc/models/company.models';
import { StaffEntity } from '@app/tmc/models/staff.models';

export const COMPANY_ACCOUNT = '2100';

/** A passenger with a chosen flight: fare 500, tax 50. */
export function chosenEntry(
  id: string,
  AccountId: string,
  verdict: FlightPolicy = {},
  more: FlightPassengerBookInfo = {},
): FlightPassengerBookInfo {
  return {
    id,
    passenger: { AccountId },
    credential: { Name: `旅客${id}`, Type: 1, Number: '110101', HideNumber: '11**01' },
    bookInfo: {
      flightSegment: { Number: 'BX1', Tax: '50' },
      flightPolicy: { Cabin: { SalesPrice: '500', Tax: '50' }, ...verdict },
    },
    ...more,
  };
}

export const staffOf = (Id: string, more: StaffEntity = {}): StaffEntity => ({
  Account: { Id, Mobile: '138,139', Email: 'a@b.example' },
  Number: `E${Id}`,
  ...more,
});

/** An initialise answer that knows the staff "1" and "2". The company pays unless told otherwise. */
export const initialAnswer = (settings: TmcEntity = {}) => ({
  Tmc: { Account: { Id: COMPANY_ACCOUNT }, FlightPayType: 1, ...settings },
  Staffs: [staffOf('1'), staffOf('2')],
  PayTypes: { 4: '信用付', 1: '公付', 2: '个付' },
});
