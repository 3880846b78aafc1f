import { AppHelper } from '@app/core/app-helper/app-helper';
import { isSameId } from '@app/core/models/same-id';
import { InsuranceProductEntity } from '@app/tmc/models/booking.models';
import { isPaidByTraveller } from '@app/tmc/models/order.models';
import { BookingTexts } from './booking.texts';
import { BookingBlock, BookingForm, Insurable } from './form.models';

export interface PriceLine {
  label: string;
  /** The amount that the line adds to the total. */
  amount?: number | string;
  /** Shown instead of the amount. A line with only a text adds nothing to the total. */
  text?: string;
}

/** A section of the fee panel. The total is the sum of all lines in the panel. */
export interface Bill {
  title: string;
  subtitle?: string;
  lines: PriceLine[];
}

export function chosenInsurance(block: Insurable): InsuranceProductEntity | undefined {
  const products = block.insuranceProducts.map(({ insuranceResult }) => insuranceResult);
  return products.find(({ Id }) => isSameId(Id, block.selectedInsuranceProductId));
}

/** The company can hide the fees that it pays. Travellers who pay themselves always see them. */
export const areFeesCounted = (form: BookingForm) =>
  form.isShowServiceFee || isPaidByTraveller(form.orderTravelPayType);

/** A bill for each block: the lines of its offer, then its insurance and its service fee. */
export function billsOf<Block extends BookingBlock>(
  form: BookingForm<Block>,
  texts: BookingTexts,
  offerOf: (block: Block) => Pick<Bill, 'lines'> & Partial<Bill>,
): Bill[] {
  return form.vmCombindInfos.map((block) => {
    const offer = offerOf(block);
    const insurance = chosenInsurance(block);
    const lines = offer.lines.filter(({ amount, text }) => amount || text);
    if (insurance) lines.push({ label: insurance.Name ?? '', amount: insurance.Price });
    if (areFeesCounted(form)) lines.push({ label: texts.serviceFeeLine, amount: block.ownServiceFee });
    return { title: `${block.vmCredential.Name ?? ''}(${form.style.identify(block).number ?? ''})`, ...offer, lines };
  });
}

export function totalOf(bills: readonly Bill[]): number {
  return AppHelper.add(...bills.flatMap(({ lines }) => lines.map(({ amount }) => amount)));
}
