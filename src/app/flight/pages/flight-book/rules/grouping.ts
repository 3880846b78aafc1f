import { AppHelper } from '@app/core/app-helper/app-helper';
import { FlightBookCombindInfo as Block } from '../flight-book.models';

/** The blocks of each account. Whole-number ids come first and rising, as in any object; the others as they appear. */
export function getGroupedCombindInfo(blocks: readonly Block[]): Block[][] {
  const groups: Record<string, Block[]> = {};
  for (const block of blocks) (groups[block.account.id] ??= []).push(block);
  return Object.values(groups);
}

/** The blocks in screen order, each knowing which of its account's rows it shows. */
export function arrangeBlocks(
  blocks: readonly Block[],
  feeOf: (block: Block) => number | string | undefined,
  hasRowsOnEveryLeg: boolean,
): Block[] {
  const hasOwnRows = (block: Block) => hasRowsOnEveryLeg && !block.modal.isNotWhitelist;
  const arranged = getGroupedCombindInfo(blocks).flatMap((group) =>
    group.map((block): Block => {
      if (block !== group.at(-1)) {
        const isShowGroupedInfo = hasOwnRows(block);
        return { ...block, isShowGroupedInfo, isShowApprover: isShowGroupedInfo && block.isAllowSelectApprove };
      }
      // The last block also speaks for those without rows: it may be the way out alone that needs approval.
      const isShowApprover = group.some((one) => one.isAllowSelectApprove && (one === block || !hasOwnRows(one)));
      return { ...block, isShowGroupedInfo: true, isShowApprover, serviceFee: AppHelper.add(...group.map(feeOf)) };
    }),
  );
  return [...arranged.filter(hasOwnRows), ...arranged.filter((block) => !hasOwnRows(block))];
}
