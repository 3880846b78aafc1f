import alertCircle from '@icons/alert-circle.svg';
import checkmarkCircle from '@icons/checkmark-circle.svg';
import closeCircle from '@icons/close-circle.svg';
import syncCircle from '@icons/sync-circle.svg';
import time from '@icons/time.svg';
import { variablesOf } from '@app/core/models/base.models';
import { OrderFlightTicketStatusType as TicketStatus, OrderStatusType } from '../models/order-status.models';
import { OrderEntity, OrderTicketEntity } from '../models/order.models';

type Signs = Record<number, string | undefined>;

const orderSigns: Signs = { [OrderStatusType.Finish]: checkmarkCircle, [OrderStatusType.Cancel]: closeCircle };

const ticketSigns: Signs = {
  [TicketStatus.Issued]: checkmarkCircle,
  [TicketStatus.Exchanged]: checkmarkCircle,
  [TicketStatus.IssueUsed]: checkmarkCircle,
  [TicketStatus.ExchangeUsed]: checkmarkCircle,
  [TicketStatus.ChangeTicket]: syncCircle,
  [TicketStatus.Refunded]: closeCircle,
  [TicketStatus.Abolish]: closeCircle,
  [TicketStatus.Exception]: alertCircle,
};

export const orderSign = ({ Status }: OrderEntity) => orderSigns[Number(Status)] ?? time;

export const ticketSign = (ticket: OrderTicketEntity) =>
  variablesOf(ticket).IsScrap ? closeCircle : (ticketSigns[Number(ticket.Status)] ?? time);
