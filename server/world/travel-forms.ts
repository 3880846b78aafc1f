import { Staff } from './staff';
import { World, worldPart } from './world';

export enum FormStatus {
  Pass = 1,
  Refuse = 2,
  Waiting = 3,
  WaiteSubmit = 4,
  Closed = 5,
}

export interface Trip {
  Id: string;
  StartDate: string;
  EndDate: string;
  TravelTool: string;
  FromCityName?: string;
  FromCityCode?: string;
  ToCityName?: string;
  ToCityCode?: string;
  CheckInCityName?: string;
  CheckInCityCode?: string;
}

export interface TravelForm {
  Id: string;
  TravelNumber: string;
  StatusType: FormStatus;
  Subject: string;
  DayCount: number;
  CostCenterCode: string;
  CostCenterName: string;
  Organization: { Id: string; Code: string; Name: string };
  Numbers: { Name: string; Code: string }[];
  Trips: Trip[];
}

const DAY_MS = 24 * 60 * 60 * 1000;

const samples = [
  { Subject: '上海客户拜访', status: FormStatus.Pass, inDays: 1, city: '上海', cityCode: '3101' },
  { Subject: '深圳行业展会', status: FormStatus.Pass, inDays: 9, city: '深圳', cityCode: '4403' },
  { Subject: '成都项目验收', status: FormStatus.Waiting, inDays: 20, city: '成都', cityCode: '5101' },
];

const formsByAccount = worldPart(() => new Map<string, TravelForm[]>());
const serials = worldPart(() => ({ last: 0 }));

export function newFormNumbers(world: World): Pick<TravelForm, 'Id' | 'TravelNumber'> {
  const Id = String(8000 + ++serials(world).last);
  return { Id, TravelNumber: `TR${world.now().getFullYear()}${Id}` };
}

function sampleForms(world: World, { costCenter, department }: Staff): TravelForm[] {
  const day = (days: number) => `${new Date(+world.now() + days * DAY_MS).toLocaleDateString('sv')}T00:00:00`;
  return samples.map(({ Subject, status, inDays, city, cityCode }) => {
    const numbers = newFormNumbers(world);
    const trip: Trip = {
      Id: `${numbers.Id}1`,
      StartDate: day(inDays),
      EndDate: day(inDays + 2),
      TravelTool: 'Flight,Hotel,Train',
      FromCityName: '北京',
      FromCityCode: '1101',
      ToCityName: city,
      ToCityCode: cityCode,
      CheckInCityName: city,
      CheckInCityCode: cityCode,
    };
    return {
      ...numbers,
      StatusType: status,
      Subject,
      DayCount: 3,
      CostCenterCode: costCenter.Code,
      CostCenterName: costCenter.Name,
      Organization: { Id: department.Id, Code: department.Code, Name: department.Name },
      Numbers: [{ Name: '项目编号', Code: 'PRJ-星河' }],
      Trips: [trip],
    };
  });
}

/** A staff member's travel applications, the list itself. Those who have a policy start with a few. */
export function travelFormsOf(world: World, staff: Staff): TravelForm[] {
  const forms = formsByAccount(world).get(staff.accountId) ?? (staff.policy ? sampleForms(world, staff) : []);
  formsByAccount(world).set(staff.accountId, forms);
  return forms;
}
