import { BookingBlock, BookingProduct } from '@app/booking/form/form.models';
import { PassengerBookInfo } from '@app/booking/passengers/passenger-list';
import { TmcEntity } from '@app/tmc/models/company.models';
import { StaffEntity } from '@app/tmc/models/staff.models';

export const COMPANY_ACCOUNT = '2100';

export const staffOf = (Id: string, more: StaffEntity = {}): StaffEntity => ({
  Account: { Id, Mobile: '138,139', Email: 'a@b.example' },
  Number: `E${Id}`,
  ...more,
});

/** An answer to the initialise request, with the staff "1" and "2". By default, the company pays. */
export const initialAnswer = (settings: TmcEntity = {}) => ({
  Tmc: { Account: { Id: COMPANY_ACCOUNT }, FlightPayType: 1, TrainPayType: 1, ...settings },
  Staffs: [staffOf('1'), staffOf('2')],
  PayTypes: { 4: '信用付', 1: '公付', 2: '个付' },
});

export type FerryEntry = PassengerBookInfo<{ Rules?: string[]; OrderTravelPays?: string }>;

/** An invented product, which uses the company's settings for trains. */
export const ferry: BookingProduct<FerryEntry, BookingBlock<FerryEntry>> = {
  travelType: 'Train',
  approvalTypeOf: (tmc) => tmc.TrainApprovalType,
  payTypeOf: (tmc) => tmc.TrainPayType,
  verdictOf: (entry) => entry.bookInfo,
  blockOf: (usual, { Insurances }) => ({
    ...usual,
    insuranceProducts: (Insurances[usual.modal.id ?? ''] ?? []).map((insuranceResult) => ({
      insuranceResult,
      disabled: false,
      showDetail: false,
    })),
  }),
};

export const ferryEntry = (
  id: string,
  AccountId: string,
  bookInfo: FerryEntry['bookInfo'] = {},
  more: FerryEntry = {},
): FerryEntry => ({
  id,
  passenger: { AccountId },
  credential: { Name: id, Type: 1, Number: '110101' },
  bookInfo,
  ...more,
});
