import { localize } from '@app/core/language/text-table';
import { InitialBookDto } from '@app/tmc/models/booking.models';
import { companyRecord } from '@app/tmc/models/company-record';
import { bookingTexts } from './booking.texts';

type AlwaysThere = 'IllegalReasons' | 'Insurances' | 'ServiceFees' | 'ExpenseTypes' | 'Staffs' | 'Tmc' | 'TravelFrom';

export type InitialAnswer = InitialBookDto & Required<Pick<InitialBookDto, AlwaysThere>>;

/**
 * Fills in missing lists of an initialise answer. Throws if there is no answer, so that it does not look like a form without
 * passengers. `expenseTag`, in lower case, is the tag of the product's expense types.
 */
export function withBookingDefaults<Answer extends InitialBookDto>(
  answer: Answer | null | undefined,
  expenseTag: string,
): Answer & InitialAnswer {
  if (!answer) throw localize(bookingTexts).noAnswer;
  return {
    ...answer,
    IllegalReasons: answer.IllegalReasons ?? [],
    Insurances: answer.Insurances ?? {},
    ServiceFees: answer.ServiceFees ?? {},
    ExpenseTypes: (answer.ExpenseTypes ?? []).filter(({ Tag }) => !Tag || Tag.toLowerCase() === expenseTag),
    Staffs: (answer.Staffs ?? []).map((staff) => ({ ...staff, CredentialStaff: { ...staff } })),
    Tmc: companyRecord(answer.Tmc ?? {}),
    TravelFrom: answer.TravelFrom ?? {},
  };
}
