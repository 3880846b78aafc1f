import { DemandCheck, DemandLayout, DemandRow } from './demand-sheet';
import { CarType } from './demand.models';

const MOBILE = /^1[3-9]\d{9}$/;
const EMAIL = /^[\w.-]+@[a-z\d-]+(\.[a-z\d-]+){0,2}\.[a-z]+$/i;

const text = (label: string, field: string, hint: string, keyboard?: DemandRow['keyboard']): DemandRow => ({
  kind: 'text',
  label,
  field,
  hint,
  keyboard,
});
const city = (label: string, field: string, codeField?: string): DemandRow => ({
  kind: 'city',
  label,
  field,
  codeField,
});
const today = (label: string, field: string, timeField?: string): DemandRow => ({
  kind: 'date',
  label,
  field,
  timeField,
  startsToday: true,
});

/** `choices` holds each label with the value that it sends. */
function choice(
  kind: 'radios' | 'list' | 'ticks',
  label: string,
  field: string,
  choices: Record<string, string>,
): DemandRow {
  return { kind, label, field, choices: Object.entries(choices).map(([label, value]) => ({ label, value })) };
}

/** The server counts from "0". */
function upToTen(unit: string, more: string): Record<string, string> {
  const counts = Array.from({ length: 10 }, (_, index) => [`${index + 1}${unit}`, String(index)]);
  return { ...Object.fromEntries(counts), [more]: 'more' };
}

const ranges = (...labels: string[]) => ({ 不限: '0', ...Object.fromEntries(labels.map((label) => [label, label])) });

const contact = text('联系人', 'LiaisonName', '请输入联系人');
const mobile = (label: string) => text(label, 'LiaisonPhone', '请输入手机号', 'tel');
const remarks = text('备注', 'Remarks', '请输入备注');
const address = text('详细地址', 'Address', '请输入详细地址');
const flightNumber = text('航班号', 'FlightNumber', '请输入航班号');
const airport: DemandRow = {
  kind: 'place',
  label: '机场名称',
  field: 'AirportName',
  hint: '请输入机场名称',
  places: 'airports',
};

const contactChecks = (noMobile = '请输入联系电话', noName = '请输入联系人'): DemandCheck[] => [
  ['LiaisonName', noName],
  ['LiaisonPhone', noMobile],
  ['LiaisonPhone', '电话格式不正确', MOBILE],
];
const emailChecks = (field: string, none: string): DemandCheck[] => [
  [field, none],
  [field, '邮箱格式不正确', EMAIL],
];

/** After the given checks, every row that is not optional must be filled. */
function complete(rows: DemandRow[], checks: DemandCheck[], optional: DemandRow[] = []): DemandLayout {
  const required = rows.filter((row) => !optional.includes(row));
  return { rows, checks: [...checks, ...required.map(({ field }): DemandCheck => [field, '请完善信息'])] };
}

export const teamLayout = complete(
  [
    text('姓名', 'LiaisonName', '请输入姓名'),
    mobile('手机号码'),
    text('电子邮箱', 'LiaisonEmail', '请输入电子邮箱', 'email'),
    choice('radios', '出差类型', 'TravelType', { 因公: 'Company', 因私: 'Person' }),
    city('出发地', 'FromAddress', 'FromCityCode'),
    city('目的地', 'ToAddress', 'ToCityCode'),
    { kind: 'date', label: '出发时间', field: 'DepartureDate' },
    { kind: 'date', label: '返回时间', field: 'ReturnDate' },
    choice('list', '人数', 'PersonCount', ranges('0-50', '51-100', '101-200', '200以上')),
    choice('list', '人均预算', 'PersonBudget', ranges('100-1000', '1001-2000', '2001-5000', '5000以上')),
    choice('ticks', '产品类型', 'ProductType', {
      酒店: 'Hotel',
      国内机票: 'Flight',
      国际机票: 'InternationalFlight',
      包车: 'Car',
    }),
  ],
  [...contactChecks('电话不能为空', '姓名不能为空'), ...emailChecks('LiaisonEmail', '邮箱不能为空')],
);

export const meetingLayout: DemandLayout = {
  rows: [
    choice('radios', '会议类型', 'MeetingType', { 公司会议: 'Company', 个人会议: 'Person' }),
    contact,
    mobile('联系手机'),
    text('公司全称', 'CompanyName', '请输入公司名'),
    text('公司邮箱', 'CompanyEmail', '请输入公司邮箱', 'email'),
    remarks,
  ],
  checks: [
    ['MeetingType', '请输入会议类型'],
    ...contactChecks(),
    ['CompanyName', '请输入公司名称'],
    ...emailChecks('CompanyEmail', '请输入公司邮箱'),
    ['Remarks', '请输入备注'],
  ],
};

export const visaLayout: DemandLayout = {
  rows: [
    choice('radios', '签证类型', 'VisaType', { 商务签证: 'Business', 旅游签证: 'Tour' }),
    contact,
    mobile('联系手机'),
    text('邮箱', 'Email', '请输入邮箱', 'email'),
    { kind: 'country', label: '目的地国家', field: 'Destination', codeField: 'DestinationCode' },
    city('工作居住地', 'WorkPlace', 'WorkPlaceCode'),
    remarks,
  ],
  checks: [
    ['VisaType', '请输入签证类型'],
    ...contactChecks(),
    ...emailChecks('Email', '请输入邮箱'),
    ['Destination', '请输入国家地区'],
    ['WorkPlace', '请输入工作地'],
    ['Remarks', '请输入备注'],
  ],
};

export const airportLayout = complete(
  [
    contact,
    mobile('联系手机'),
    choice('radios', '服务类型', 'ServiceType', {
      休息室: 'Lounge',
      礼宾车: 'ConciergeCar',
      要客通: 'Yaoketong',
      代客泊车: 'ValetParking',
      预留登机牌: 'ReservationOfBoardingPass',
      登机口迎送: 'TheBoardingGate',
      行李托运: 'Baggage',
      物品快递服务: 'ExpressDeliveryService',
    }),
    city('城市名称', 'City'),
    airport,
    text('航站楼', 'Terminal', '请输入航站楼'),
    today('需求时间', 'DepartureDateDay', 'DepartureDateHour'),
    choice('radios', '人数', 'NumberOfPeople', upToTen('人', '更多人')),
    remarks,
  ],
  contactChecks(),
  [remarks],
);

const carContact = [contact, mobile('手机号')];
const carCity = (label = '城市') => city(label, 'CityName', 'CityCode');
const car = (rows: DemandRow[], ...optional: DemandRow[]) =>
  complete([...rows, remarks], contactChecks('请输入手机号'), optional);
const station: DemandRow = {
  kind: 'place',
  label: '火车站',
  field: 'TrainStationName',
  codeField: 'TrainStationCode',
  hint: '请输入火车站',
  places: 'stations',
};
const stationTransfer = (when: DemandRow) => car([...carContact, when, carCity(), address, station], remarks);

export const carLayouts: Record<CarType, DemandLayout> = {
  PickUpFlight: car([
    ...carContact,
    today('起飞日期', 'FilghtDepartureDate'),
    flightNumber,
    carCity('接机地址'),
    { ...airport, codeField: 'AirportCode' },
  ]),
  DeliverFlight: car(
    [
      ...carContact,
      today('起飞日期', 'DeliverFilghtDepartureDate', 'DeliverFilghtDepartureTime'),
      flightNumber,
      carCity(),
      address,
    ],
    address,
  ),
  PickUpTrain: stationTransfer(today('用车时间', 'PickUpUseCarDate', 'PickUpUseCarTime')),
  DeliverTrain: stationTransfer(today('用车时间', 'DeliverUseCarDate', 'DeliverUseCarTime')),
  CharterCar: car(
    [
      choice('radios', '', 'CharterCarType', { 市内: 'InsideTheCity', 跨城: 'CrossCity' }),
      ...carContact,
      today('用车时间', 'CharterCarDate', 'CharterCarTime'),
      choice('list', '包车天数', 'CharterCarDays', upToTen('天', '更多天数')),
      { ...city('开始地点', 'ServiceStartCity'), idField: 'ServiceStartCityId', dot: 'start' },
      { ...city('结束地点', 'ServiceEndCity'), idField: 'ServiceEndCityId', dot: 'end' },
    ],
    remarks,
  ),
};
