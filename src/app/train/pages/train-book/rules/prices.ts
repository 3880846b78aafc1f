import { Bill, PriceLine, billsOf, chosenInsurance } from '@app/booking/form/prices';
import { TrainCombinedInfoModel as Block, TrainBookForm } from '../train-book.models';
import { TrainBookTexts } from '../train-book.texts';

export function trainBills(form: TrainBookForm, texts: TrainBookTexts): Bill[] {
  const inUnits = (price: number | string = 0) => `${price}${texts.unit}`;

  /** The insurance of a change is sent and shown, but not counted. */
  function changeLines(block: Block): PriceLine[] {
    const { exchangeInfo: change } = block.modal;
    if (!change) return [];
    const old = change.ticket
      ? { label: texts.oldFare, amount: -Number(change.ticket.TicketPrice ?? 0) }
      : { label: texts.oldInsurance, amount: change.insurnanceAmount };
    const insurance = chosenInsurance(block);
    return insurance ? [old, { label: insurance.Name ?? '', text: inUnits(insurance.Price) }] : [old];
  }

  const vmCombindInfos = form.vmCombindInfos.map((block) => ({
    ...block,
    insuranceProducts: block.modal.exchangeInfo ? [] : block.insuranceProducts,
    changeLines: changeLines(block),
  }));
  return billsOf({ ...form, vmCombindInfos }, texts, ({ train, seat, changeLines }) => ({
    subtitle: `${train.TrainCode ?? ''} ${train.FromStationName ?? ''} — ${train.ToStationName ?? ''}`,
    lines: [
      { label: texts.fare, amount: seat.SalesPrice, text: inUnits(seat.Price ?? seat.SalesPrice) },
      ...changeLines,
    ],
  }));
}
