/** The order of the rows in each section of a default-style block. A page spreads the usual one. */
export interface BlockLayout {
  /** Under the offer. */
  offer: readonly ('insurance' | 'warnings')[];
  passenger: readonly ('mobiles' | 'emails' | 'otherMobile' | 'otherEmail' | 'organization' | 'costCenter')[];
  /** Under the reason for a broken policy. */
  travel: readonly ('outNumbers' | 'expenseType' | 'approver')[];
  account: readonly ('notifyLanguage' | 'skipApproval')[];
  /** A tap on an insurance's open description folds it. */
  closesInsuranceByTap: boolean;
  /** Every block heads its travel section, not only those that speak for their account. */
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
