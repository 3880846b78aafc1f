/*
 * Puts together the two sample constants of the booking form: the answer to the initialize request
 * and a block that is already filled in. Both describe the same guest, whose CLIENT_ID links his
 * service fee, his guarantee window and his block, so it has to be the same in each place. The
 * smaller records are built first and reused in the larger ones, which keeps names, codes and
 * prices in step. Their order matters, since a const cannot be read before its own line has run.
 */
import { copyOf } from '@app/core/api/nulls';
import { TripType } from '@app/shared/calendar/calendar.models';
import { OrderTravelType } from '@app/tmc/models/order.models';
import { expiryYears } from '../../booking/guarantee-card';
import { HotelInitialBookDto } from '../../hotel-booking.models';
import { HotelPassengerBookInfo } from '../../hotel.models';
import { fields, samplePolicy as Policy, sampleTmc as Tmc } from './sample-company';

// Made-up records in the form in which the server sends them, so that a test build can show the form without a search.

const CLIENT_ID = '5a3e0c1d9b7f4e2a8c6d0b1f3e5a7c9d';
/**
 * One address serves as the hotel's main picture and for each of its images.
 */
const PICTURE = 'https://example.com/hotel.jpg';

/**
 * Numbers start at 1, not 0: times(4, …) calls item with 1, 2, 3 and 4, which gives the tags
 * Summary1 to Summary4.
 */
const times = <Item>(count: number, item: (id: number) => Item) =>
  Array.from({ length: count }, (_, at) => item(at + 1));
const amenities = (count: number) => times(count, (Id) => ({ Amenity: { Id } }));

/**
 * Used both as the default approver of the guest and as the approver already chosen in the block.
 */
const approver = {
  Account: { Id: '9002', Mobile: '13000000002', Email: 'lead@example.com' },
  Number: '0002',
  Id: '2',
  Name: '示例主管',
};

/**
 * The source of the guest's name, account, department and cost centre; the records below read them
 * from here, so a change belongs here.
 */
const staff = {
  Account: { Id: '9001', Mobile: '13000000001', Email: 'guest@example.com' },
  CostCenter: { Code: '100', Name: '示例成本中心' },
  Organization: { Code: 'D1', Name: '示例部门' },
  Name: '示例旅客',
  Id: '1',
  Number: '0001',
  Policy,
  Country: 'CN',
  DefaultApprover: approver,
  ...fields(null, 'OutNumber Approvers'),
};

/**
 * The block holds this one object as credential, as vmCredential and in its list of credentials,
 * so the chosen document is also one of those on offer.
 */
const credential = {
  Id: '1',
  Number: '000000199001010000',
  HideNumber: '0000**********0000',
  Type: 1,
  TypeName: '身份证',
  Surname: '示例',
  Givenname: '旅客',
  Name: staff.Name,
  Country: 'CN',
  IssueCountry: 'CN',
  Birthday: '1990-01-01',
  ExpirationDate: '2040-01-01',
  Gender: 'F',
  Account: { Id: staff.Account.Id },
};

/**
 * The company's 500 and the guest's 80 make up the 580 of the room plan. Change these amounts
 * together with the prices there.
 */
const VariablesJsonObj = {
  IsSelfPayAmount: true,
  SelfPayAmount: 80,
  CompanyPayAmount: 500,
  AvgPrice: '580.00',
  RoomPlanUniqueId: '100000000001',
  RoomRateRule: '不可取消',
  Breakfast: '单早',
  FullHouseOrCanBook: 'CanBook',
};

/**
 * One night at 580, so the total, the cost and the single entry of RoomPlanPrices agree. Variables
 * is made from VariablesJsonObj, so the text and the parsed form cannot differ at the start. Room
 * holds only an Id because hotelRoom in turn contains this plan, and full objects on both sides
 * would form a cycle.
 */
const roomPlan = {
  ...fields(1, 'AdultCount BookType Breakfast MaxDays MinCount MinDays PaymentType SupplierType'),
  ...fields(0, 'Id ChildCount'),
  ...fields(580, 'TotalAmount TotalCostAmount'),
  ...fields(true, 'IsAllowOrder IsUsed'),
  ...fields('', 'BookCode Invoice IsUsedName SupplierNumber'),
  ...fields(null, 'DataEntity Description Facility HandleResult Remark RoomPlanItems'),
  BeginDate: '2030-03-01T00:00:00',
  EndDate: '2030-03-02T00:00:00',
  CurrencyCode: 'CNY',
  Name: '标准价',
  Number: '1001',
  Rules: { '0f1e2d3c4b5a69788796a5b4c3d2e1f0': '房价超出差旅标准' },
  Variables: JSON.stringify(VariablesJsonObj),
  VariablesJsonObj,
  RoomPlanRules: [],
  Room: { Id: '11' },
  RoomPlanPrices: [
    {
      Breakfast: 1,
      Cost: 580,
      Count: 1,
      Date: '2030-03-01T00:00:00',
      IsUsed: true,
      Price: 580,
      RoomPlan: { Id: 0 },
      Variables: '',
    },
  ],
  breakfast: VariablesJsonObj.Breakfast,
};

/**
 * The Id must equal the one in roomPlan.Room, which is how the plan refers to this room.
 */
const hotelRoom = {
  ...fields([], 'RoomDetails RoomNumbers RoomAmenities'),
  Id: '11',
  Tag: '',
  Name: '高级大床房',
  Sequence: 1,
  RoomPlans: [roomPlan],
  isShowRoomPlans: true,
  roomArea: '',
};

/**
 * The long lists hold only numbered or repeated entries; their lengths give the page a hotel of
 * realistic size.
 */
const hotelEntity = {
  ...fields(0, 'RoomCount CommentCount Coordinate Lat Lng Status'),
  ...fields('', 'Fax StatusName CoordinateName CategoryName Variables'),
  Id: '1',
  Name: '示例酒店',
  CityCode: '1101',
  Address: '示例路1号',
  Grade: 4.5,
  Payment: null,
  Category: '4',
  Star: 4,
  PostalCode: '100000',
  Phone: '010-00000000',
  FullFileName: PICTURE,
  Brand: { Id: 1 },
  HotelSummaries: times(4, (at) => ({ Tag: `Summary${at}`, Content: '示例介绍' })),
  HotelAmenities: amenities(58),
  HotelDetails: times(17, (at) => ({ Tag: `Detail${at}`, Name: '示例项目', Description: '示例说明', Number: null })),
  HotelNumbers: times(12, (at) => ({ Tag: `Number${at}`, Number: String(at) })),
  HotelImages: times(94, () => ({ FullFileName: PICTURE, Tag: null, Room: { Id: hotelRoom.Id } })),
  HotelGeos: times(11, (Id) => ({ Distance: Id, Geo: { Id } })),
  HotelFacilities: amenities(25),
  HotelServices: amenities(27),
  HotelThemes: amenities(6),
  Rooms: [hotelRoom],
  ishoteldetails: true,
};

/**
 * The passenger has flat fields such as CostCenterName, where staff has nested records, so the
 * values are picked out one by one.
 */
const bookInfo: HotelPassengerBookInfo = copyOf({
  id: CLIENT_ID,
  passenger: {
    ...fields(true, 'IsConfirmInfo IsModifyPassword'),
    ...fields(null, 'Password Approvers'),
    ...fields('', 'BookType BookTypeName'),
    StaffNumber: staff.Number,
    CostCenterName: staff.CostCenter.Name,
    CostCenterCode: staff.CostCenter.Code,
    OrganizationName: staff.Organization.Name,
    Policy,
    AccountId: staff.Account.Id,
    Name: staff.Name,
  },
  credential,
  isFilterPolicy: true,
  bookInfo: { hotelEntity, hotelRoom, roomPlan, tripType: TripType.checkIn, id: '9d7c5a3e1f0b6d8c2a4e7f9b1d0c3e5a' },
});

/**
 * The fee and the guarantee window find the guest through CLIENT_ID. The ClientId of the room plan
 * is a different id, a 1 followed by 29 zeros. An arrival between 20:00 and 06:00 falls into the
 * window.
 */
export const SampleInitialBookDto: HotelInitialBookDto = copyOf({
  ServiceFees: { [CLIENT_ID]: 10 },
  Insurances: {},
  TravelFrom: {},
  Tmc,
  IllegalReasons: [],
  ExpenseTypes: [],
  Staffs: [{ ...staff, CredentialStaff: staff }],
  PayTypes: { 1: '公付', 2: '个付', 3: '余额付', 4: '信用付' },
  OutNumbers: {},
  RoomPlans: [
    {
      ClientId: '1'.padEnd(30, '0'),
      PassengerClientId: CLIENT_ID,
      GuaranteeStartTime: '2030-03-01 20:00',
      GuaranteeEndTime: '2030-03-02 06:00',
    },
  ],
});

/**
 * The list of years is worked out once, when the module loads, while the chosen expiry date is
 * fixed. The organization keeps the server's capitalised keys, but the cost centre is rewritten
 * with code and name in lower case.
 */
export const SampleCombindInfos = [
  {
    ...fields(false, 'isSkipApprove isOpenrules isOtherIllegalReason isShowFriendlyReminder isOtherOrganization'),
    ...fields(true, 'isShowRoomPlanRulesDesc isShowApprovalInfo'),
    ...fields([], 'credentialStaffEmails tmcOutNumberInfos addContacts'),
    id: CLIENT_ID,
    bookInfo,
    credential,
    vmCredential: credential,
    credentials: [credential],
    credentialStaff: staff,
    creditCardInfo: {
      years: expiryYears(),
      expirationYear: '2030',
      expirationMonth: '1',
      creditCardExpirationDate: '2030-01-01',
    },
    creditCardPersionInfo: {},
    notifyLanguage: 'cn',
    travelType: OrderTravelType.Business,
    credentialStaffMobiles: [{ checked: true, mobile: staff.Account.Mobile }],
    organization: staff.Organization,
    costCenter: { code: staff.CostCenter.Code, name: staff.CostCenter.Name },
    appovalStaff: approver,
  },
];
