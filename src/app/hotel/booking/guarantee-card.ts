import { Check, markedRow } from '@app/booking/form/checks';
import { BookingBlock } from '@app/booking/form/form.models';
import { domesticTimeStamp } from '@app/core/app-helper/dates';
import { documentNumber } from '@app/tmc/member/credential-rules';
import { GuaranteeWindow, OrderCardEntity } from '../hotel-booking.models';

const YEARS_AHEAD = 30;

/** Credit card data. It is kept only in the form: never store or log it. */
export interface GuaranteeCard {
  creditCardInfo: {
    isShowCreditCard?: boolean;
    creditCardType?: string;
    creditCardNumber?: string;
    cardCredentialsMobile?: string;
    creditCardCvv?: string;
    expirationYear?: string;
    expirationMonth?: string;
  };
  creditCardPersionInfo: { credentialType?: string; name?: string; credentialNumber?: string };
}

/** Both ends of the window count. */
export function needsGuarantee(window: GuaranteeWindow | undefined, arrival?: string): boolean {
  const time = domesticTimeStamp(arrival);
  return domesticTimeStamp(window?.GuaranteeStartTime) <= time && time <= domesticTimeStamp(window?.GuaranteeEndTime);
}

const countUp = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, step) => String(from + step));

export const expiryYears = (now = new Date()) => countUp(now.getFullYear(), now.getFullYear() + YEARS_AHEAD);

export const expiryMonths = (year: string | undefined, now = new Date()) =>
  countUp(Number(year) === now.getFullYear() ? now.getMonth() + 1 : 1, 12);

type CardBlock = BookingBlock & GuaranteeCard;

/** `row` is the attribute that marks the field's row. */
function required<Block extends CardBlock>(
  label: string,
  row: string,
  isFilled: (block: Block) => unknown,
): Check<Block> {
  return {
    fails: (block) => !!block.creditCardInfo.isShowCreditCard && !isFilled(block),
    label: () => label,
    row: markedRow(row),
  };
}

/** The holder's name is optional. */
export const cardChecks = <Block extends CardBlock>(needsMobile: (block: Block) => boolean = () => false) => ({
  cardType: required<Block>('未选择信用卡的类型必填', 'cardtypeid', (block) => block.creditCardInfo.creditCardType),
  cardNumber: required<Block>('信用卡号必填', 'cardnumberid', (block) => block.creditCardInfo.creditCardNumber?.trim()),
  cardMobile: required<Block>(
    '请输入信用卡预留手机号',
    'cardmobileid',
    (block) => !needsMobile(block) || block.creditCardInfo.cardCredentialsMobile?.trim(),
  ),
  cardCvv: required<Block>('信用卡CVV必填', 'cardcvvid', (block) => block.creditCardInfo.creditCardCvv?.trim()),
  cardExpiry: required<Block>(
    '有效期必填',
    'cardexpiryid',
    ({ creditCardInfo }) => creditCardInfo.expirationYear && creditCardInfo.expirationMonth,
  ),
  holderType: required<Block>(
    '持卡人证件类型必填',
    'holdertypeid',
    (block) => block.creditCardPersionInfo.credentialType,
  ),
  holderNumber: required<Block>('持卡人证件号码必填', 'holdernumberid', (block) =>
    block.creditCardPersionInfo.credentialNumber?.trim(),
  ),
});

/** Undefined if no card is required, even if one was typed. `hasMobile`: the form also asks for the card's mobile number. */
export function orderCardOf(
  { creditCardInfo: card, creditCardPersionInfo: holder }: GuaranteeCard,
  hasMobile = false,
): OrderCardEntity | undefined {
  if (!card.isShowCreditCard) return undefined;
  const variables = {
    CredentialsName: holder.name,
    CredentialsNumber: documentNumber(holder.credentialNumber),
    CredentialsType: holder.credentialType,
    Year: card.expirationYear,
    Month: card.expirationMonth,
    Cvv: card.creditCardCvv,
    VendorCode: card.creditCardType,
    ...(hasMobile && { CardCredentialsMobile: card.cardCredentialsMobile }),
  };
  const texts = Object.entries(variables).map(([name, value]) => [name, value?.trim() ?? '']);
  return {
    Number: card.creditCardNumber?.trim() ?? '',
    Description: '',
    Variables: JSON.stringify(Object.fromEntries(texts)),
  };
}
