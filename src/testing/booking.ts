import { TmcEntity } from '@app/tmc/models/company.models';
import { StaffEntity } from '@app/tmc/models/staff.models';

export const COMPANY_ACCOUNT = '2100';

export const staffOf = (Id: string, more: StaffEntity = {}): StaffEntity => ({
  Account: { Id, Mobile: '138,139', Email: 'a@b.example' },
  Number: `E${Id}`,
  ...more,
});

/** An initialise answer that knows the staff "1" and "2". The company pays unless told otherwise. */
export const initialAnswer = (settings: TmcEntity = {}) => ({
  Tmc: { Account: { Id: COMPANY_ACCOUNT }, FlightPayType: 1, TrainPayType: 1, ...settings },
  Staffs: [staffOf('1'), staffOf('2')],
  PayTypes: { 4: '信用付', 1: '公付', 2: '个付' },
});
