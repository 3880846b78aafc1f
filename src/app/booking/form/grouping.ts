import { AppHelper } from '@app/core/app-helper/app-helper';
import { BookingBlock } from './form.models';
import { AccountRowsOn } from './styles';

/** Groups the blocks by account. Integer ids come first in ascending order, as in any JavaScript object. */
export function getGroupedCombindInfo<Block extends BookingBlock>(blocks: readonly Block[]): Block[][] {
  const groups: Record<string, Block[]> = {};
  for (const block of blocks) (groups[block.account.id] ??= []).push(block);
  return Object.values(groups);
}

/** The block that always shows its account's rows. */
export function blockWithAccountRows<Block>(group: readonly Block[], rowsOn: AccountRowsOn): Block {
  return group[rowsOn === 'first' ? 0 : group.length - 1];
}

/** Sorts the blocks for the screen, and marks which of the account's rows each block shows. */
export function arrangeBlocks<Block extends BookingBlock>(blocks: readonly Block[], rowsOn: AccountRowsOn): Block[] {
  const hasOwnRows = (block: Block) => rowsOn === 'every' && !block.modal.isNotWhitelist;
  const arranged = getGroupedCombindInfo(blocks).flatMap((group) =>
    group.map((block): Block => {
      if (block !== blockWithAccountRows(group, rowsOn)) {
        const isShowGroupedInfo = hasOwnRows(block);
        return { ...block, isShowGroupedInfo, isShowApprover: isShowGroupedInfo && block.isAllowSelectApprove };
      }
      // This block also shows the approver for blocks without rows: perhaps only the outbound trip needs approval.
      const isShowApprover = group.some((one) => one.isAllowSelectApprove && (one === block || !hasOwnRows(one)));
      const serviceFee = AppHelper.add(...group.map(({ ownServiceFee }) => ownServiceFee));
      return { ...block, isShowGroupedInfo: true, isShowApprover, serviceFee };
    }),
  );
  return [...arranged.filter(hasOwnRows), ...arranged.filter((block) => !hasOwnRows(block))];
}
