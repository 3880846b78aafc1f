import { Amount } from '@app/core/app-helper/money';
import { GetVariable } from '@app/core/models/base.models';
import { isSameId } from '@app/core/models/same-id';
import { OrderInsuranceStatusType } from '../../models/order-status.models';
import { OrderEntity, OrderTicketEntity } from '../../models/order.models';
import { isFeeItem, isGivenUp, isPastTicket } from '../../order-rules';
import { getTicketOrderInsurances, sumOf } from '../detail-rules';
import { OrderPart } from '../detail.models';

export interface PriceLine {
  name?: string;
  amount: Amount;
}

export interface Breakdown extends OrderPart {
  title?: string;
  traveller?: string;
  ticket?: { number: string; status: string };
  lines: PriceLine[];
  total?: PriceLine;
}

const { Abolish, Refunded, PayFailure } = OrderInsuranceStatusType;
const UNCHARGED = [Abolish, Refunded, PayFailure];

const chineseHeading = (id: string, status: string) => ({ number: `事务号 ${id}`, status });

export function ticketBreakdown(order: OrderEntity, ticket: OrderTicketEntity, heading = chineseHeading): Breakdown {
  const { Id, StatusName = '' } = ticket;
  const fees = GetVariable(order, 'orderFees')?.[Id] ?? [];
  const insurances = getTicketOrderInsurances(order, ticket).filter(
    ({ Status }) => !UNCHARGED.includes(Number(Status)),
  );
  const lines = [
    ...fees.map(({ Name, Value }) => ({ name: Name, amount: Value })),
    ...insurances.map(({ Name, Premium }) => ({ name: Name, amount: Premium })),
  ];
  const total = lines.length ? { name: '总计', amount: sumOf(lines.map(({ amount }) => amount)) } : undefined;
  return {
    isPast: isGivenUp(ticket),
    isReplaced: isPastTicket(ticket),
    ticket: Id ? heading(Id, StatusName) : undefined,
    lines,
    total: StatusName === '废除' ? { name: '应付', amount: 0 } : total,
  };
}

/** One breakdown for each stay. Items without a stay belong to the first one. */
export function stayBreakdowns(
  { OrderHotels: stays = [], OrderItems = [] }: OrderEntity,
  showsFees: boolean,
): Breakdown[] {
  const items = OrderItems.filter((item) => showsFees || !isFeeItem(item));
  const placeOf = (key?: string) =>
    Math.max(
      0,
      stays.findIndex(({ Key }) => isSameId(Key, key)),
    );
  // An order without stays can also have charges.
  return Array.from({ length: stays.length || 1 }, (_, place) => ({
    title: '房费明细',
    lines: items
      .filter(({ Key }) => placeOf(Key) === place)
      .map((item) => ({ name: isFeeItem(item) ? '服务费' : item.Name, amount: item.Amount })),
  }));
}
