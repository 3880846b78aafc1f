import { AppHelper } from '@app/core/app-helper/app-helper';
import { isPaidByTraveller } from '@app/order/order-rules';
import { InsuranceProductEntity } from '../../../models/flight-booking.models';
import { Figure } from '../../../models/flight.models';
import { FlightBookCombindInfo as Block, FlightBookForm } from '../flight-book.models';

export function chosenInsurance(block: Block): InsuranceProductEntity | undefined {
  const products = block.insuranceProducts.map(({ insuranceResult }) => insuranceResult);
  return products.find(({ Id }) => Id !== undefined && Id === block.selectedInsuranceProductId);
}

/** A company may hide the fees that it pays itself; whoever pays them sees them. */
const areFeesCounted = (form: FlightBookForm) => form.isShowServiceFee || isPaidByTraveller(form.orderTravelPayType);

/** Nothing while the fees are hidden. */
export function getPassengerServiceFee(form: FlightBookForm, { modal }: Block): Figure | undefined {
  return areFeesCounted(form) ? (form.serviceFees[modal.id ?? ''] ?? 0) : undefined;
}

export function calcTotalPrice(form: FlightBookForm): number {
  const fares = form.vmCombindInfos.flatMap((block) => [
    block.cabin?.SalesPrice,
    block.cabin?.Tax,
    chosenInsurance(block)?.Price,
  ]);
  return AppHelper.add(...fares, ...(areFeesCounted(form) ? Object.values(form.serviceFees) : []));
}
