import { approvalIdOf } from './approver';
import { BookingTexts } from './booking.texts';
import { BookingBlock, BookingForm } from './form.models';
import { blockWithAccountRows, getGroupedCombindInfo } from './grouping';
import { missingOutNumber } from './out-numbers';
import { mobilesOf } from './requests';

/** A condition that a block must fulfil before it can be booked. */
export type Check<Block extends BookingBlock = BookingBlock> = {
  fails(block: Block, form: BookingForm<Block>): boolean;
  /** The selector of the row to point at. */
  row?(block: Block): string;
  /** The row belongs to the account, so another block may show it. */
  isOfAccount?: boolean;
  /** The collapsible section that contains the row. By default the travel section. */
  fold?: 'isShowCredentialDetail';
} & (
  | /** The missing field. The alert adds the passenger's name. */ { label(texts: BookingTexts, block: Block): string }
  | /** The whole alert. */ { message(texts: BookingTexts, block: Block): string }
);

/** The checks by field, in the order in which they run. */
export type Checks<Block extends BookingBlock = BookingBlock> = Record<string, Check<Block>>;

/** The first failed check. */
export interface Gap<Block extends BookingBlock = BookingBlock> {
  field: string;
  check: Check<Block>;
  block: Block;
  /** The block that shows the field. */
  shownIn: Block;
}

/** The screens mark a block's rows with attributes whose value is the block's id. */
export const markedRow =
  (attribute: string) =>
  ({ id }: BookingBlock) =>
    `[${attribute}="${id}"]`;

const payTypesRow = () => 'app-book-pay-types';

export const usualChecks = {
  approver: {
    fails: (block, { style }) =>
      (style.accountRowsOn === 'every' ? !!block.isShowApprover : block.isAllowSelectApprove) &&
      !block.account.isSkipApprove &&
      approvalIdOf(block.account.appovalStaff, true) === '0',
    label: ({ fields }) => fields.approver,
    row: markedRow('approverid'),
    isOfAccount: true,
  },
  credentialType: {
    fails: ({ vmCredential }) => !vmCredential.Type,
    label: ({ fields }) => fields.credentialType,
    row: markedRow('credentialcompid'),
  },
  credentialNumber: {
    fails: ({ vmCredential }) => !vmCredential.Number,
    label: ({ fields }) => fields.credentialNumber,
    row: markedRow('credentialcompid'),
  },
  illegalReason: {
    fails: (block, { style, tmc }) => block.isReasonAsked && style.isReasonRequired(tmc) && !style.reasonOf(block, tmc),
    label: ({ fields }) => fields.illegalReason,
    row: markedRow('illegalreasonsid'),
  },
  mobile: {
    fails: (block) => !mobilesOf(block),
    label: ({ fields }) => fields.mobile,
    row: markedRow('othermobileid'),
    fold: 'isShowCredentialDetail',
  },
  outNumber: {
    fails: ({ account }) => !!missingOutNumber(account.tmcOutNumberInfos),
    label: (texts, { account }) => texts.required(missingOutNumber(account.tmcOutNumberInfos)?.label),
    row: (block) => {
      const { key = '' } = missingOutNumber(block.account.tmcOutNumberInfos) ?? {};
      return `${markedRow('outnumberid')(block)} [outnumber="${CSS.escape(key)}"]`;
    },
    isOfAccount: true,
  },
  payType: {
    fails: (_block, form) => !form.orderTravelPayType && form.orderTravelPayTypes.length > 0,
    label: ({ fields }) => fields.payType,
    row: payTypesRow,
  },
  payTypes: {
    fails: (_block, form) => !form.orderTravelPayType,
    message: ({ noPayTypes }) => noPayTypes,
    row: payTypesRow,
  },
} satisfies Checks;

export function findGap<Block extends BookingBlock>(
  form: BookingForm<Block>,
  checks: Checks<NoInfer<Block>>,
): Gap<Block> | undefined {
  for (const group of getGroupedCombindInfo(form.vmCombindInfos)) {
    for (const block of group) {
      const failed = Object.entries(checks).find(([, check]) => check.fails(block, form));
      if (!failed) continue;
      const [field, check] = failed;
      const isElsewhere = check.isOfAccount && !block.isShowGroupedInfo;
      return {
        field,
        check,
        block,
        shownIn: isElsewhere ? blockWithAccountRows(group, form.style.accountRowsOn) : block,
      };
    }
  }
  return undefined;
}
