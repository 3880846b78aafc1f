import { OrderTravelPayType, OrderTravelType } from '@app/tmc/models/order.models';
import { OrderItemHelper } from './models/order-item-helper';
import {
  OrderFlightTicketStatusType,
  OrderFlightTicketType,
  OrderFlightTripStatusType,
  OrderInsuranceStatusType,
  OrderPayStatusType,
  OrderStatusType,
} from './models/order-status.models';
import { OrderDetailModel } from './models/order.models';

const BOOKED = '2024-03-11T09:30:00';
const [TICKET, TRIP, INSURANCE] = ['sample-ticket', 'sample-trip', 'sample-insurance'];

/** Adds the fields that every record of the server has. */
const record = <Fields extends object>(Id: string, fields: Fields) => ({
  Id,
  InsertTime: BOOKED,
  UpdateTime: BOOKED,
  Version: 1,
  SaveType: 0,
  Language: 'cn',
  SaveSequence: 0,
  Properties: [],
  WhereExp: '',
  Parameters: {},
  Errors: [],
  HandleResult: true,
  Variables: '{}',
  ...fields,
});

const passenger = () =>
  record('21', {
    Name: '林知远',
    PassengerTypeName: '成人',
    CredentialsType: 1,
    CredentialsTypeName: '身份证',
    CredentialsNumber: '990101199001010010',
    HideCredentialsNumber: '990101********0010',
    Birthday: '1990-01-01',
    Mobile: '13800001001',
    Email: 'lin@example.com',
  });

const insurance = () =>
  record('31', {
    Key: INSURANCE,
    TravelKey: TICKET,
    AdditionKey: TRIP,
    Name: '航空意外险',
    Status: OrderInsuranceStatusType.Booked,
    StatusName: '已投保',
    PolicyNo: 'P0000001',
    Premium: 30,
    InsuredAmount: 2_000_000,
    Detail: '保障被保险人自登机起至走出舱门止所受的意外伤害。',
  });

const trip = () =>
  record('51', {
    Key: TRIP,
    Status: OrderFlightTripStatusType.Normal,
    FlightNumber: 'BX1501',
    Carrier: 'BX',
    FromCityName: '北京',
    ToCityName: '上海',
    FromAirport: 'PEK',
    ToAirport: 'SHA',
    FromAirportName: '首都国际机场',
    ToAirportName: '虹桥国际机场',
    TakeoffTime: '2024-03-15T08:30:00',
    ArrivalTime: '2024-03-15T10:45:00',
    Cabin: 'Y',
    CabinType: '经济舱',
    TicketPrice: 1200,
    Tax: 50,
  });

const ticket = () =>
  record('41', {
    Key: TICKET,
    TicketType: OrderFlightTicketType.Domestic,
    Status: OrderFlightTicketStatusType.Issued,
    StatusName: '已出票',
    FullTicketNo: '899-0000000001',
    Explain: '起飞前退票收取票价的20%，起飞后不得退票。',
    RefundAmount: 0,
    RefundFee: 0,
    Passenger: passenger(),
    OrderFlightTrips: [trip()],
    OrderInsurances: [insurance()],
  });

/** One paid flight order, made anew each time, since pages change records in place. */
export function sampleOrderDetail(): OrderDetailModel {
  const travel = { TravelType: OrderTravelType.Business, TravelPayType: OrderTravelPayType.Company };
  const picture = 'assets/failoverDefaultUrl.jpg';
  const Order = record('10001', {
    Type: 'Flight',
    Channel: '客户H5',
    OrderDate: BOOKED,
    HoldTime: '2024-03-11T10:00:00',
    TotalAmount: 1280,
    TotalInvoiceAmount: 1280,
    TotalCostAmount: 1250,
    TotalInvoiceCostAmount: 1250,
    PayAmount: 1280,
    PayInvoiceAmount: 1280,
    PayCostAmount: 1250,
    PayInvoiceCostAmount: 1250,
    Account: record('11', { Name: 'lin', RealName: '林知远' }),
    Status: OrderStatusType.Finish,
    StatusName: '完成',
    IsVip: false,
    ...travel,
    Variables: JSON.stringify(travel),
    OrderItems: [
      record('61', { Key: TICKET, Tag: OrderItemHelper.FlightTicket, Name: '机票票价', Amount: 1200 }),
      record('62', { Key: TICKET, Tag: OrderItemHelper.FlightTicketTax, Name: '机票税费', Amount: 50 }),
      record('63', { Key: TICKET, Tag: OrderItemHelper.FlightTicketOnlineFee, Name: '服务费', Amount: 10 }),
      record('64', { Key: TICKET, Tag: OrderItemHelper.FlightTicketReward, Name: '返点', Amount: -10 }),
      record('65', { Key: INSURANCE, Tag: OrderItemHelper.Insurance, Name: '保险', Amount: 30 }),
    ],
    OrderPays: [record('71', { Status: OrderPayStatusType.Effective, Amount: 1280 })],
    OrderNotes: [record('72', { Content: '已出票' })],
    OrderAttachments: [record('73', { FileName: '审批单.jpg', FullFileName: picture, DownFileUrl: picture })],
    OrderFlightTickets: [ticket()],
    OrderPassengers: [passenger()],
    OrderTravels: [
      record('74', {
        Key: TICKET,
        CostCenterCode: 'C01',
        CostCenterName: '市场推广',
        OrganizationCode: 'D01',
        OrganizationName: '市场部',
        IllegalPolicy: '未选择最低价航班',
        IllegalReason: '陪同客户',
      }),
    ],
    OrderInsurances: [insurance()],
    OrderNumbers: [record('75', { Tag: 'TmcOutNumber', Name: 'TravelNumber', Number: 'T20240311' })],
  });
  return { Histories: [], Order, TravelType: '因公', TravelPayType: '公付' };
}
