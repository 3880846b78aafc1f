import { approvalIdOf } from '@app/tmc/booking/approver';
import { missingOutNumber } from '@app/tmc/booking/out-numbers';
import { FlightBookCombindInfo as Block, FlightBookForm } from '../flight-book.models';
import { getGroupedCombindInfo } from './grouping';
import { mobilesOf } from './requests';

export type GapField = keyof typeof checks;

/** The first thing that stops the booking. */
export interface Gap {
  field: GapField;
  block: Block;
  /** The block that shows the field; for the rows of an account it may be a later one. */
  shownIn: Block;
}

/** In the order in which they are made; each is true when its field is missing. */
const checks = {
  approver: (block, { style }) =>
    (style.hasRowsOnEveryLeg ? !!block.isShowApprover : block.isAllowSelectApprove) &&
    !block.account.isSkipApprove &&
    approvalIdOf(block.account.appovalStaff, true) === '0',
  credentialType: ({ vmCredential }) => !vmCredential.Type,
  credentialNumber: ({ vmCredential }) => !vmCredential.Number,
  illegalReason: (block, { style, tmc }) =>
    block.isReasonAsked && style.isReasonRequired(tmc) && !style.reasonOf(block, tmc),
  mobile: (block) => !mobilesOf(block),
  outNumber: ({ account }) => !!missingOutNumber(account.tmcOutNumberInfos),
  payType: (_block, form) => !form.orderTravelPayType && form.orderTravelPayTypes.length > 0,
  payTypes: (_block, form) => !form.orderTravelPayType,
  flight: ({ segment, cabin }) => !segment || !cabin,
} satisfies Record<string, (block: Block, form: FlightBookForm) => boolean>;

export function findGap(form: FlightBookForm): Gap | undefined {
  for (const group of getGroupedCombindInfo(form.vmCombindInfos)) {
    for (const block of group) {
      const field = (Object.keys(checks) as GapField[]).find((name) => checks[name](block, form));
      if (!field) continue;
      const isElsewhere = (field === 'approver' || field === 'outNumber') && !block.isShowGroupedInfo;
      return { field, block, shownIn: isElsewhere ? group[group.length - 1] : block };
    }
  }
  return undefined;
}
