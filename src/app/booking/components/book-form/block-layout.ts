/** The order of the rows in each section of a default-style block. A page copies the usual layout and changes parts of it. */
export interface BlockLayout {
  /** Under the offer. */
  offer: readonly ('insurance' | 'warnings')[];
  passenger: readonly ('mobiles' | 'emails' | 'otherMobile' | 'otherEmail' | 'organization' | 'costCenter')[];
  /** Under the reason for a broken policy. */
  travel: readonly ('outNumbers' | 'expenseType' | 'approver')[];
  account: readonly ('notifyLanguage' | 'skipApproval')[];
  /** A tap on an open insurance description closes it. */
  closesInsuranceByTap: boolean;
  /** Every block has a heading above its travel section, not only the blocks that show the rows of their account. */
  headsEveryTravelSection?: boolean;
  /** The chosen approver is named with his e-mail and staff number. */
  namesApproverInFull?: boolean;
}

export const usualLayout: BlockLayout = {
  offer: ['insurance', 'warnings'],
  passenger: ['mobiles', 'emails', 'otherMobile', 'otherEmail', 'organization', 'costCenter'],
  travel: ['outNumbers', 'expenseType', 'approver'],
  account: ['notifyLanguage', 'skipApproval'],
  closesInsuranceByTap: false,
};
