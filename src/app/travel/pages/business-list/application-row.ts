import { colourOf, dottedDate, stampsOf } from '../../status';
import { TravelFormEntity, TravelFormStatusType } from '../../travel.models';

const { Pass, Refuse, Waiting, WaiteSubmit } = TravelFormStatusType;

/** A trip's cities without their country. */
function strip(name = ''): string {
  const bracket = ['(', ')'].find((sign) => name.includes(sign));
  return bracket ? name.slice(0, name.indexOf(bracket)) : name.replaceAll(',', ' · ');
}

/** The texts of a card. `StatusType` determines the date and the label, `Status` everything else. */
export function rowOf(form: TravelFormEntity) {
  const [status, statusType] = [Number(form.Status), Number(form.StatusType)];
  const [first, ...furtherTrips] = form.Trips ?? [];
  const submittedAt = [Pass, Refuse, Waiting].includes(statusType) ? form.ApplyTime : undefined;
  return {
    form,
    furtherTrips,
    time: dottedDate(statusType === WaiteSubmit ? form.InsertTime : submittedAt, true),
    way: first && { from: strip(first.FromCityName), to: strip(first.ToCityName) },
    startDate: first ? dottedDate(first.StartDate) : '',
    approvalTime: dottedDate(form.ApprovalTime, true),
    isDecided: [Pass, Refuse].includes(statusType),
    isExpired: !!form.IsOverdue && [Pass, Refuse, Waiting, WaiteSubmit].includes(status),
    isWaiting: status === Waiting,
    isDraft: status === WaiteSubmit,
    colour: colourOf(status),
    stamps: stampsOf(status, form.IsOverdue),
  };
}

export type ApplicationRow = ReturnType<typeof rowOf>;
