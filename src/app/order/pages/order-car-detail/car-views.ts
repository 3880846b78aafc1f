import car from '@icons/car.svg';
import { localize } from '@app/core/language/text-table';
import { GetVariable } from '@app/core/models/base.models';
import { exactTimeText } from '@app/shared/calendar/date-texts';
import { present } from '@app/shared/optional-parts';
import { orderCardTexts } from '../../components/order-card/order-card.texts';
import { chargeOf, getOrderNumbers, sumOf, withKey } from '../../detail/detail-rules';
import { DetailButton, DetailSlide, Pane, Section, ShownOrder } from '../../detail/detail.models';
import { joined, linesRow, piece, row, rowIfSet, section } from '../../detail/rows';
import { approvalSection, contactsSection, nameRow, orderPane, orderRows, orderSlide } from '../../detail/sections';
import { OrderItemHelper } from '../../models/order-item-helper';
import { OrderStatusType } from '../../models/order-status.models';
import { OrderCarEntity as Ride, OrderEntity } from '../../models/order.models';
import { passengerOf, sumOfItems } from '../../order-rules';
import { carDetailTexts as texts } from './car-detail.texts';

/** While a payment is being confirmed, the same action only checks its status. */
function payButton({ Status, isConfirming }: OrderEntity): DetailButton | undefined {
  if (Number(Status) !== OrderStatusType.WaitPay) return undefined;
  const action = { kind: 'pay' } as const;
  return isConfirming
    ? { label: localize(orderCardTexts).confirming, action }
    : { label: texts.pay, look: 'filled', action };
}

function orderSections(shown: ShownOrder): Section[] {
  const { order, tmc } = shown;
  const { number, status, payment } = orderRows(shown, texts);
  const rides = order.OrderCars ?? [];
  const fees = order.OrderItems?.filter(({ Tag }) => Tag === OrderItemHelper.CarOnlineFee) ?? [];
  const rows = [
    number,
    rides.length && row(texts.itemNumber, rides[0].Id),
    row(texts.company, tmc?.Name),
    tmc?.IsShowServiceFee && row(texts.payable, order.TotalAmount),
    row(texts.fare, order.TotalCostAmount),
    tmc?.IsShowServiceFee && row(texts.serviceFee, fees.length > 0 && sumOfItems(fees)),
    rides.length && row(texts.otherFees, sumOf(rides.map((ride) => chargeOf(order, ride, OrderItemHelper.CarItem)))),
    row(texts.ownShare, rides.length > 0 && sumOf(rides.map(({ PersonPayAmount }) => PersonPayAmount))),
    row(texts.paid, order.PayAmount),
    { ...status, button: payButton(order) },
    row(texts.channel, order.Channel),
    payment,
  ];
  return present(section(texts.orderTitle, rows), approvalSection(shown, texts, { hasDecisionTime: true }));
}

function peopleSections(order: OrderEntity, ride: Ride): Section[] {
  const own = passengerOf(order, ride.Passenger);
  const passengers = own ? [own] : (order.OrderPassengers ?? []);
  const travel = withKey(order.OrderTravels, ride.Key).at(0);
  const outNumbers = getOrderNumbers(order).map((entry) => piece(joined(' ', entry.Name, entry.Number), 'line'));
  const groups = passengers.map((passenger) => [
    nameRow(texts, passenger, false),
    row(texts.breach, travel?.IllegalPolicy),
    row(texts.breachReason, travel?.IllegalReason),
    row(texts.costCenter, joined('-', travel?.CostCenterCode, travel?.CostCenterName), ...outNumbers),
    rowIfSet(texts.exception, GetVariable(ride, 'ExceptionMessage')),
  ]);
  return present(
    section(texts.travellerTitle, ...groups),
    contactsSection(order, texts, () => texts.contact),
  );
}

/** The default style: one column, the rides first. */
export function carPanes(shown: ShownOrder): Pane[] {
  const { order } = shown;
  const rides = (order.OrderCars ?? []).flatMap((ride) => {
    const times = [
      row(texts.departure, exactTimeText(ride.FromTime)),
      row(texts.arrival, exactTimeText(ride.ArriveTime)),
    ];
    const headline = joined(' — ', ride.ActualFromAddress, ride.ActualToAddress);
    return [{ ...section(texts.rideTitle, times), icon: car, headline }, ...peopleSections(order, ride)];
  });
  return [orderPane(order, ...rides, ...orderSections(shown))];
}

export function carSlides(shown: ShownOrder): DetailSlide[] {
  const { order } = shown;
  const rides = (order.OrderCars ?? []).map((ride, index) => {
    const ends = [
      linesRow(texts.from, [ride.ActualFromAddress ?? '', exactTimeText(ride.FromTime)]),
      linesRow(texts.to, [ride.ActualToAddress ?? '', exactTimeText(ride.ArriveTime)]),
    ];
    const sections = [...peopleSections(order, ride), section(texts.rideTitle, ends)];
    return { label: String(ride.Id ?? ''), value: index + 1, sections };
  });
  return [orderSlide(...orderSections(shown)), ...rides];
}
