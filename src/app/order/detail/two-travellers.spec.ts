import { TestBed } from '@angular/core/testing';
import { Overlays } from '@app/core/overlay/overlays';
import { logInAs } from '@testing/fakes';
import { render } from '@testing/render';
import { OrderDetailModel, OrderEntity } from '../models/order.models';
import { carPanes, carSlides } from '../pages/order-car-detail/car-views';
import { flightDetailTexts } from '../pages/order-flight-detail/flight-detail.texts';
import { flightPanes, flightSlides } from '../pages/order-flight-detail/flight-views';
import { hotelDetailTexts } from '../pages/order-hotel-detail/hotel-detail.texts';
import { hotelPanes, hotelSlides } from '../pages/order-hotel-detail/hotel-views';
import { trainDetailTexts } from '../pages/order-train-detail/train-detail.texts';
import { trainPanes, trainSlides } from '../pages/order-train-detail/train-views';
import { DetailCardComponent } from './components/detail-card.component';
import { DetailActions } from './detail-actions';
import { DetailAction, Section, ShownOrder } from './detail.models';

/** A record for each of two colleagues: every "*" becomes his name. */
const forBoth = <T>(record: T): T[] =>
  ['甲', '乙'].map((name) => JSON.parse(JSON.stringify(record).replaceAll('*', name)));

const item = { Id: '事务*', Key: 'k*', Passenger: { Id: '*' }, StatusName: '状态*' };
const [TakeoffTime, ArrivalTime] = ['2030-03-12T08:00:00', '2030-03-12T10:20:00'];

const ORDER: OrderEntity = {
  Id: '88',
  Type: 'Flight',
  StatusName: '完成',
  InsertTime: '2030-02-01T09:00:00',
  Channel: '客户H5',
  TravelPayType: 2,
  TotalAmount: 1560,
  TotalCostAmount: 1400,
  PayAmount: 1000,
  OrderPays: [{ Status: 1, Amount: 1000 }],
  OrderNumbers: [
    { Tag: 'TmcOutNumber', Name: '工号', Number: 'N1' },
    { Tag: 'Supplier', Name: '内部', Number: 'N2' },
  ],
  OrderLinkmans: [{ Name: '沈怀川', Email: 's@a.example', Mobile: '13900000000' }],
  OrderPassengers: forBoth({
    Id: '*',
    Name: '旅客*',
    PassengerTypeName: '成人',
    Mobile: '手机*',
    Email: '邮箱*',
    CredentialsTypeName: '护照',
    CredentialsNumber: '证件*',
    HideCredentialsNumber: '隐去*',
  }),
  OrderTravels: forBoth({
    Key: 'k*',
    ExpenseType: '费用*',
    CostCenterCode: 'C*',
    CostCenterName: '成本*',
    OrganizationCode: 'O*',
    OrganizationName: '部门*',
    IllegalPolicy: '超标*',
    IllegalReason: '原因*',
  }),
  OrderInsurances: forBoth({
    Id: '保单*',
    Key: 'i*',
    TravelKey: 'k*',
    AdditionKey: 't*',
    StatusName: '已投保',
    Name: '保险*',
    Premium: 20,
  }),
  OrderFlightTickets: forBoth({
    ...item,
    FullTicketNo: '票号*',
    Explain: '退\\n改*',
    OrderFlightTrips: [
      {
        ...{ Key: 's*', FlightNumber: 'BX*', PlaneType: '738', CabinType: '经济舱', TakeoffTime, ArrivalTime },
        ...{ FromCityName: '北京', FromAirport: 'PEK', FromAirportName: '首都', FromTerminal: 'T3' },
        ...{ ToCityName: '上海', ToAirport: 'SHA', ToAirportName: '虹桥', ToTerminal: 'T2' },
      },
      {
        ...{ Key: 't*', FlightNumber: 'CX*', CodeShareNumber: 'DX*', StopCities: '长沙' },
        ...{ TakeoffTime: '2030-03-13T09:00:00', ArrivalTime: '2030-03-13T13:30:00' },
        ...{ FromCityName: '上海', FromAirport: 'SHA', FromAirportName: '虹桥', FromTerminal: 'T1' },
        ...{ ToCityName: '广州', ToAirport: 'CAN', ToAirportName: '白云', ToTerminal: 'T5' },
      },
    ],
  }),
  OrderTrainTickets: forBoth({
    ...item,
    TicketNo: '票号*',
    Detail: '座位*',
    SeatTypeName: '二等座',
    Variables: '{"insuranceKeys":"i*","TicketEntrance":"A*","ticketAmount":573,"insuranceAmount":20}',
    OrderTrainTrips: [
      {
        ...{ Key: 't*', TrainCode: 'G*', StartTime: TakeoffTime, ArrivalTime },
        ...{ FromStationName: '北京南', ToStationName: '上海虹桥' },
      },
    ],
  }),
  OrderHotels: forBoth({
    ...item,
    HotelName: '酒店*',
    HotelAddress: '地址*',
    HotelContact: '电话*',
    RoomName: '房型*',
    Breakfast: 1,
    Type: 2,
    CustomerName: '*,a/同住*,b',
    PaymentType: 1,
    TotalSalesAmount: 500,
    Variables: '{"ExceptionMessage":"异常*","IsSelfPayAmount":true,"CompanyPayAmount":300,"SelfPayAmount":200}',
    BeginDate: '2030-03-12T00:00:00',
    EndDate: '2030-03-15T00:00:00',
    CheckinTime: '2030-03-13T00:00:00',
    CheckoutTime: '1800-01-01T00:00:00',
  }),
  OrderCars: forBoth({
    ...item,
    PersonPayAmount: 60,
    Variables: '{"ExceptionMessage":"异常*"}',
    ActualFromAddress: '起点*',
    ActualToAddress: '终点*',
    FromTime: TakeoffTime,
    ArriveTime: ArrivalTime,
  }),
  OrderItems: [
    ...forBoth({ Key: 'k*', Tag: 'Hotel', Name: '房费*', Amount: 500 }),
    ...forBoth({ Key: 'k*', Tag: 'HotelOnlineFee', Amount: 8 }),
  ],
  Variables: '{"orderFees":{"事务甲":[{"Name":"票价甲","Value":730}],"事务乙":[{"Name":"票价乙","Value":830}]}}',
};

const approval = {
  InsertTime: '2030-02-02T09:00:00',
  ExpiredTime: '2030-02-03T09:00:00',
  Variables: '{"TypeName":"差旅"}',
};
const DETAIL: OrderDetailModel = {
  TravelType: '因公',
  TravelPayType: '个付',
  Histories: [
    { ...approval, Account: { RealName: '周' }, Status: 3, StatusName: '已通过', UpdateTime: '2030-02-02T10:00:00' },
    { ...approval, Account: { RealName: '吴' }, Status: 2, StatusName: '待审批', UpdateTime: '2030-02-02T09:00:00' },
  ],
};

const textOf = ({ innerText }: HTMLElement) => innerText.replace(/\s+/g, ' ').trim();
/** The text of a card without its title and labels, which may be reworded. */
function valuesOf(section: Section): string {
  const { element } = render(DetailCardComponent, { section });
  element.querySelectorAll('h2, dt').forEach((label) => label.remove());
  return textOf(element);
}

describe('an order for two travellers', () => {
  const { chinese: flight } = flightDetailTexts;
  const { chinese: hotel } = hotelDetailTexts;
  const { chinese: train } = trainDetailTexts;

  const contact = '沈怀川 s@a.example 13900000000';
  const [asked, decided] = ['2030-02-02 09:00 2030-02-03 09:00', '2030-02-02 10:00'];
  const approvals = `周(已通过) ${asked} 吴(待审批) ${asked}`;
  const decidedApprovals = `周(已通过) ${asked} ${decided} 吴(待审批) ${asked}`;
  const typedApprovals = `差旅 周(已通过) ${asked} 差旅 吴(待审批) ${asked}`;
  const order = '88 完成 因公-个付 2030-02-01 09:00';
  const ride = '88 事务甲 青岚科技 1400 0 120 1000 完成 客户H5 因公-个付';

  /** The cards of each traveller, and then those of the whole order. */
  const views: [string, (shown: ShownOrder) => { sections: Section[] }[], string[], string[]][] = [
    [
      'flight',
      flightPanes,
      [
        [
          '北京 — 上海 2030-03-12 周二 上海 — 广州 2030-03-13 周三',
          '08:00 直飞 10:20 首都T3 BX* 虹桥T2 09:00 经停 13:30 虹桥T1 CX* 白云T5',
          'BX* 机型 738 经济舱 直飞 票号* 状态*(含保险) 退改* CX* 共享 DX* 经停 票号* 状态*(含保险) 退改*',
        ].join(' '),
        '2030-03-13 上海—广州 保单* 已投保 ￥20',
        '旅客*(成人) 隐去* 护照 手机* 邮箱* C*-成本* O*-部门* 费用* 超标* 原因*',
      ],
      [contact, `${order} ￥1560应付明细 工号:N1`, `差旅 周(已通过) ${asked} ${decided} 差旅 吴(待审批) ${asked}`],
    ],
    [
      'flight (cn)',
      (shown) => flightSlides(shown, flight),
      [
        '旅客*(成人) 证件* 护照 手机* 邮箱* C*-成本* O*-部门* 费用* 超标* 原因*',
        [
          '状态*(含保险) 票号* BX* 机型 738 经济舱 直飞',
          '2030-03-12 08:00:00 北京-首都(PEK)T3 2030-03-12 10:20:00 上海-虹桥(SHA)T2 CX* 共享 DX* 经停',
          '2030-03-13 09:00:00 上海-虹桥(SHA)T1 2030-03-13 13:30:00 广州-白云(CAN)T5 退改*',
        ].join(' '),
        '2030-03-13 上海 --- 广州 保单* 已投保 保险* 20',
      ],
      [`${order} ￥1560应付明细 1000 工号:N1`, decidedApprovals, contact],
    ],
    [
      'train',
      trainPanes,
      [
        '状态*(含保险) G* 座位*二等座 A* 票号* 北京南 上海虹桥 2030-03-12 08:00:00 2030-03-12 10:20:00',
        '2030-03-12 08:00:00 北京南 --- 上海虹桥 保单* 已投保 保险* 20',
        '旅客*(成人) 隐去* 费用* 手机* 邮箱* C*-成本* O*-部门* 超标* 原因*',
      ],
      [contact, `${order} ￥573(含保险20)应付明细 1000 工号:N1`, approvals],
    ],
    [
      'train (cn)',
      (shown) => trainSlides(shown, train),
      [
        '旅客*(成人) 证件* 费用* 手机* 邮箱* C*-成本* O*-部门* 超标* 原因*',
        '状态*(含保险) G* 座位* A* 北京南 上海虹桥 2030-03-12 08:00:00 2030-03-12 10:20:00',
        '2030-03-12 北京南 --- 上海虹桥 保单* 已投保 保险* 20',
      ],
      [`${order} ￥1560应付明细 1000 工号:N1`, approvals, contact],
    ],
    [
      'stay',
      hotelPanes,
      [
        '酒店* 房型*1份早餐 状态*(异常*) 2030-03-12 至 2030-03-15 3晚 2030-03-13 至 地址* 预付 ￥500 电话*',
        '旅客*(成人) 隐去* 手机* 邮箱* 费用* C*-成本* O*-部门* 超标* 原因* 同住*/b',
        '88 事务* 完成 因公-个付 2030-02-01 09:00 ￥1560应付明细 ￥300 ￥200 1000 500 工号:N1',
      ],
      [typedApprovals],
    ],
    [
      'stay (cn)',
      (shown) => hotelSlides(shown, hotel),
      [
        '旅客*(成人) 证件* 手机* 邮箱* 费用* C*-成本* O*-部门* 超标* 原因* 同住*/b',
        '事务* 状态* 2030-03-12 2030-03-15 2030-03-13 酒店* 房型* 1 500 预付 地址* 电话* 异常*',
      ],
      [`${order} ￥1560应付明细 1000 1000 工号:N1`, typedApprovals, `联系人1 ${contact}`],
    ],
    [
      'ride',
      carPanes,
      ['起点* — 终点* 2030-03-12 08:00:00 2030-03-12 10:20:00', '旅客* 超标* 原因* C*-成本* 工号 N1 异常*'],
      [`联系人 ${contact}`, ride, decidedApprovals],
    ],
    [
      'ride (cn)',
      carSlides,
      ['旅客* 超标* 原因* C*-成本* 工号 N1 异常*', '起点* 2030-03-12 08:00:00 终点* 2030-03-12 10:20:00'],
      [ride, decidedApprovals, `联系人 ${contact}`],
    ],
  ];

  it.each(views)('shows the %s details of each traveller before the common ones', (_, partsOf, own, common) => {
    const shown = { order: structuredClone(ORDER), detail: DETAIL, tmc: { Name: '青岚科技' } };
    const cards = [...new Set(partsOf(shown).flatMap(({ sections }) => sections.map(valuesOf)))];
    const ofEach = forBoth(own).flat();
    const expected = [...ofEach, ...common];
    // Compares only the differences, because they would be hard to find in the text of a whole page.
    const unexpected = cards.filter((card) => !expected.includes(card));
    const missing = expected.filter((card) => !cards.includes(card));
    expect({ unexpected, missing }).toEqual({ unexpected: [], missing: [] });
    const shownOf = (list: string[]) => cards.filter((card) => list.includes(card));
    expect([shownOf(ofEach), shownOf(common)]).toEqual([ofEach, common]);
  });

  it.each<[DetailAction['kind'], string]>([
    [
      'flightPrices',
      '旅客甲 事务号 事务甲 (状态甲) 票价甲 730 保险甲 20 总计 750 旅客乙 事务号 事务乙 (状态乙) 票价乙 830 保险乙 20 总计 850',
    ],
    [
      'trainPrices',
      '事务号 事务甲 (状态甲) 票价甲 730 保险甲 20 总计 750 事务号 事务乙 (状态乙) 票价乙 830 保险乙 20 总计 850',
    ],
    ['hotelPrices', '房费明细 房费甲 500 服务费 8 房费明细 房费乙 500 服务费 8'],
  ])('lists the costs of each traveller in %s', async (kind, text) => {
    expect(await priceDetails(kind, ORDER)).toBe(text);
  });
});

async function priceDetails(kind: DetailAction['kind'], order: OrderEntity, IsShowServiceFee = false) {
  logInAs();
  const open = vi.spyOn(TestBed.inject(Overlays), 'openPopover').mockResolvedValue(undefined);
  const actions = TestBed.runInInjectionContext(() => new DetailActions(() => undefined));
  await actions.perform({ kind } as DetailAction, { order, detail: {}, tmc: { IsShowServiceFee } });
  const [popover, inputs] = open.mock.calls[0];
  return textOf(render(await popover, inputs).element);
}

it.each([
  { TravelPayType: 1, IsShowServiceFee: false, hasFee: false },
  { TravelPayType: 1, IsShowServiceFee: true, hasFee: true },
  { TravelPayType: 2, IsShowServiceFee: false, hasFee: true },
  { TravelPayType: 4, IsShowServiceFee: false, hasFee: true },
])('shows the fee in the price details (%o)', async ({ TravelPayType, IsShowServiceFee, hasFee }) => {
  const text = await priceDetails('hotelPrices', { ...ORDER, TravelPayType }, IsShowServiceFee);
  expect(text.includes('服务费 8')).toBe(hasFee);
});
