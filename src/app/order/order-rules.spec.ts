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
    ['who pays himself always sees them', { TravelPayType: 4, OrderItems }, false, '0.3'],
    ['a total is never negative', { OrderItems: [{ Amount: -5 }] }, true, '0'],
  ])('%s', (_, fields, IsShowServiceFee, total) => {
    expect(getOrderTotalAmount(order(fields), { IsShowServiceFee })).toBe(total);
  });
});

describe('canPay', () => {
  it.each([
    ['an open amount', order({ OrderTrainTickets: [] }), true],
    ['waiting for approval', order({ Status: 3 }), false],
    ['cancelled', order({ Status: 1 }), false],
    ['paid', order({ PayAmount: 100 }), false],
    ['paid by the company', order({}, { TravelPayType: 1 }), false],
    ['a ticket being changed', order({ OrderFlightTickets: [{ Id: '1', Status: 7 }] }), false],
    ['a seat being booked', order({ OrderTrainTickets: [{ Id: '1', Status: 1 }] }), false],
  ])('%s', (_, record, expected) => expect(canPay(record)).toBe(expected));
});

describe('isPaid', () => {
  const SHARED = { TravelPayType: 1, SelfPayAmount: 30 };

  it.each([
    ['in part', order({ PayAmount: 60 }), '', false],
    ['without amounts yet', order({ TotalAmount: 0 }), '', false],
    ['the own share of a company order', order({ PayAmount: 30 }, SHARED), '', true],
    ["the company's part alone", order({ PayAmount: 70 }, { ...SHARED, isPay: true }), '', false],
    ['both parts, whatever it offers', order({ PayAmount: 100 }, { ...SHARED, isPay: true }), '', true],
    [
      'the order, but not its insurance',
      order({ PayAmount: 100, OrderInsurances: [{ Key: 'k', Status: 1 }] }),
      'k',
      false,
    ],
    ['the insurance, whose key is a number', order({ OrderInsurances: [{ Key: 5 as never, Status: 2 }] }), '5', true],
  ])('%s', (_, record, key, expected) => expect(isPaid(record, key)).toBe(expected));
});
