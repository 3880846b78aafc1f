import { Call, refuse } from '../protocol';
import { CLIENT_COMPANY_ID } from './accounts';
import { CostCenter, Department, buildCostCenters, buildDepartments } from './departments';
import { Profile, Staff, buildStaff, demoProfiles } from './staff';
import { World, worldPart } from './world';

const SMALL_COMPANY_ID = '22';

export enum Approval {
  None = 1,
  Free = 2,
  Approver = 3,
  ExceedPolicyFree = 4,
  ExceedPolicyApprover = 5,
}

export enum PayType {
  Company = 1,
  Person = 2,
  Balance = 3,
  Credit = 4,
}

/** A booking within policy needs no extra fields and no approval, so it takes the fewest steps. */
const clientSettings = {
  Id: CLIENT_COMPANY_ID,
  Name: '青岚科技有限公司',
  Account: { Id: '2100' },
  GroupCompany: { Id: '20' },
  RegionType: 127,
  RegionTypeValue: 'Flight,Hotel,Train,Car,InternationalFlight,InternationalHotel,GP',
  RegionTypeName: '机票,酒店,火车票,用车,国际机票,海外酒店,公务机票',
  TravelApprovalType: Approval.Free,
  TravelApprovalContent: 'Flight,Hotel,Train,Car,InternationalFlight,InternationalHotel',
  FlightApprovalType: Approval.ExceedPolicyApprover,
  HotelApprovalType: Approval.ExceedPolicyApprover,
  TrainApprovalType: Approval.ExceedPolicyApprover,
  InternationalHotelApprovalType: Approval.Approver,
  FlightPayType: PayType.Company,
  IntFlightPayType: PayType.Company,
  HotelPayType: PayType.Company,
  InternationalHotelPayType: PayType.Company,
  TrainPayType: PayType.Company,
  HotelOrderPayType: 'Company,Person',
  HotelSelfPayAmount: '1',
  IsShowServiceFee: true,
  IsNeedIllegalReason: true,
  IsAllowCustomReason: true,
  OutNumberNameArray: ['TravelNumber', '项目编号'],
  OutNumberRequiryNameArray: [] as string[],
  GetTravelNumberUrl: '/travel-numbers',
  FlightIsAllowRefund: true,
  TrainExchangeOnlineFee: 5,
  MandatoryBuyInsurance: false,
  TrainMandatoryBuyInsurance: false,
};

export type CompanySettings = typeof clientSettings;

const smallSettings: CompanySettings = {
  ...clientSettings,
  Id: SMALL_COMPANY_ID,
  Name: '栖川设计事务所',
  Account: { Id: '2200' },
  GroupCompany: { Id: SMALL_COMPANY_ID },
  RegionType: 5,
  RegionTypeValue: 'Flight,Train',
  RegionTypeName: '机票,火车票',
  TravelApprovalContent: 'Flight,Train',
  FlightApprovalType: Approval.Free,
  TrainApprovalType: Approval.None,
  FlightPayType: PayType.Person,
  IsShowServiceFee: false,
  IsAllowCustomReason: false,
  OutNumberNameArray: ['合同号'],
  OutNumberRequiryNameArray: ['合同号'],
  GetTravelNumberUrl: '',
};

export interface Company {
  id: string;
  /** The company's record as the server sends it. Tests may change it. */
  settings: CompanySettings;
  staff: Staff[];
  departments: Department[];
  costCenters: CostCenter[];
}

function buildCompany(settings: CompanySettings, staffCount: number, departmentCount: number, known?: Profile[]) {
  const { Id: id, Name } = settings;
  const employer = {
    id,
    departments: buildDepartments(id, Name, departmentCount),
    costCenters: buildCostCenters(id, departmentCount),
  };
  return { ...employer, settings: structuredClone(settings), staff: buildStaff(employer, staffCount, known) };
}

export const companies = worldPart((): Company[] => [
  buildCompany(clientSettings, 2000, 300, demoProfiles),
  buildCompany(smallSettings, 12, 4),
]);

export function findCompany(world: World, id: string | undefined): Company | undefined {
  return companies(world).find((company) => company.id === id);
}

/** The company that the caller works for or, as an agent, has chosen. */
export function companyOf({ world, session }: Call): Company {
  return findCompany(world, session.numbers.TmcId) ?? refuse('请先选择客户公司');
}

/** Finds nothing for a passenger from outside, who travels under the company's own account. */
export function findStaff(company: Company, accountId: string | number | undefined): Staff | undefined {
  return company.staff.find((staff) => staff.accountId === String(accountId));
}

/** The caller's staff record. An agent has none. */
export function staffOf({ world, session }: Call): Staff | undefined {
  const company = findCompany(world, session.numbers.TmcId);
  return company && findStaff(company, session.account.id);
}

/** The fields that the Initialize responses of all products share. */
export function bookingChoices({ settings }: Company) {
  return {
    Tmc: settings,
    PayTypes: { [PayType.Company]: '公付', [PayType.Person]: '个付' },
    IllegalReasons: ['陪同客户出行', '临时紧急出差', '符合标准的已售完', '时间与会议冲突'],
    ExpenseTypes: [
      { Name: '差旅费', Tag: '' },
      { Name: '培训费', Tag: '' },
      { Name: '机票费', Tag: 'Flight' },
      { Name: '住宿费', Tag: 'Hotel' },
    ],
    OutNumbers: { 项目编号: ['PRJ-星河', 'PRJ-远山', 'PRJ-青禾'] },
  };
}
