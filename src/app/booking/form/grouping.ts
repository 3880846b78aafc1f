import { AppHelper } from '@app/core/app-helper/app-helper';
import { BookingBlock } from './form.models';
import { AccountRowsOn } from './styles';

/** The blocks of each account. Whole-number ids come first and rising, as in any object; the others as they appear. */
export function getGroupedCombindInfo<Block extends BookingBlock>(blocks: readonly Block[]): Block[][] {
  const groups: Record<string, Block[]> = {};
  for (const block of blocks) (groups[block.account.id] ??= []).push(block);
  return Object.values(groups);
}

/** The block that always shows its account's rows. */
export function speakerOf<Block>(group: readonly Block[], rowsOn: AccountRowsOn): Block {
  return group[rowsOn === 'first' ? 0 : group.length - 1];
}

/** The blocks in screen order, each knowing which of its account's rows it shows. */
export function arrangeBlocks<Block extends BookingBlock>(blocks: readonly Block[], rowsOn: AccountRowsOn): Block[] {
  const hasOwnRows = (block: Block) => rowsOn === 'every' && !block.modal.isNotWhitelist;
  const arranged = getGroupedCombindInfo(blocks).flatMap((group) =>
    group.map((block): Block => {
      if (block !== speakerOf(group, rowsOn)) {
        const isShowGroupedInfo = hasOwnRows(block);
        return { ...block, isShowGroupedInfo, isShowApprover: isShowGroupedInfo && block.isAllowSelectApprove };
      }
      // This block also asks for the approver of blocks without rows: perhaps only the way out needs approval.
      const isShowApprover = group.some((one) => one.isAllowSelectApprove && (one === block || !hasOwnRows(one)));
      const serviceFee = AppHelper.add(...group.map(({ ownServiceFee }) => ownServiceFee));
      return { ...block, isShowGroupedInfo: true, isShowApprover, serviceFee };
    }),
  );
  return [...arranged.filter(hasOwnRows), ...arranged.filter((block) => !hasOwnRows(block))];
}
