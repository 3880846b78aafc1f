import { OrderEntity } from './models/order.models';
import { canPay, getOrderTotalAmount, isPaid } from './order-rules';

const order = (more: Partial<OrderEntity>, variables: object = { TravelPayType: 2 }): OrderEntity => ({
  Id: '7',
  Status: 4,
  TotalAmount: 100,
  PayAmount: 0,
  Variables: JSON.stringify(variables),
  ...more,
});

describe('getOrderTotalAmount', () => {
  const OrderItems = [
    { Tag: 'Hotel', Amount: '0.1' },
    { Tag: 'HotelApiFEE', Amount: 0.2 },
  ];

  it.each([
    ['shown fees are added exactly', { TravelPayType: 1, OrderItems }, true, '0.3'],
    ['a paying company may hide its fees', { TravelPayType: 3, OrderItems }, false, '0.1'],
    ['a traveller who pays always sees the fees', { TravelPayType: 4, OrderItems }, false, '0.3'],
    ['a total is never negative', { OrderItems: [{ Amount: -5 }] }, true, '0'],
  ])('%s', (_, fields, IsShowServiceFee, total) => {
    expect(getOrderTotalAmount(order(fields), { IsShowServiceFee })).toBe(total);
  });
});

describe('canPay', () => {
  it.each([
    ['is true for an unpaid amount', order({ OrderTrainTickets: [] }), true],
    ['is false while the order waits for approval', order({ Status: 3 }), false],
    ['is false for a cancelled order', order({ Status: 1 }), false],
    ['is false for a paid order', order({ PayAmount: 100 }), false],
    ['is false if the company pays', order({}, { TravelPayType: 1 }), false],
    ['is false while a ticket is being changed', order({ OrderFlightTickets: [{ Id: '1', Status: 7 }] }), false],
    ['is false while a seat is being booked', order({ OrderTrainTickets: [{ Id: '1', Status: 1 }] }), false],
  ])('%s', (_, record, expected) => expect(canPay(record)).toBe(expected));
});

describe('isPaid', () => {
  const SHARED = { TravelPayType: 1, SelfPayAmount: 30 };

  it.each([
    ['is false after a partial payment', order({ PayAmount: 60 }), '', false],
    ['is false while the order has no amounts', order({ TotalAmount: 0 }), '', false],
    ['is true if the traveller has paid his share', order({ PayAmount: 30 }, SHARED), '', true],
    ['is false if only the company has paid', order({ PayAmount: 70 }, { ...SHARED, isPay: true }), '', false],
    ['is true if both have paid', order({ PayAmount: 100 }, { ...SHARED, isPay: true }), '', true],
    [
      'is false for an insurance if only the order is paid',
      order({ PayAmount: 100, OrderInsurances: [{ Key: 'k', Status: 1 }] }),
      'k',
      false,
    ],
    ['is true for a paid insurance', order({ OrderInsurances: [{ Key: 5 as never, Status: 2 }] }), '5', true],
  ])('%s', (_, record, key, expected) => expect(isPaid(record, key)).toBe(expected));
});
