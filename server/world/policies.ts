import { City } from './airports';

/** Whether an offer that breaks a rule can be booked: the value of a policy's `FlightType`, `HotelType` and `TrainType`. */
export enum Enforcement {
  Warn = 1,
  Refuse = 2,
}

const tips = {
  FlightLegalTip: '',
  FlightIllegalTip: '超出差旅标准',
  TrainIllegalTip: '超出差旅标准',
  HotelIllegalTip: '超出差旅标准',
};

const standard = {
  ...tips,
  Id: '401',
  Name: '员工差旅标准',
  FlightType: Enforcement.Warn,
  /** The classes that keep to the policy: economy Y, premium economy SY, business C, first F. */
  FlightCabinLevel: 'Y',
  /** The classes that cannot be booked even where the policy only warns. */
  FlightRefusedCabinLevel: 'C,F',
  /** The highest share of the full fare; 0 for no limit. */
  FlightDiscountLimit: 0.9,
  FlightIsMustBookLowestPrice: false,
  FlightForceInsuranceId: 0,
  FlightDescription: '限乘经济舱,票价不高于9折,超标需说明原因并经审批,公务舱和头等舱不可预订',
  InternationalFlightDescription: '限乘经济舱,超标需说明原因并经审批',
  TrainType: Enforcement.Warn,
  TrainSeatTypeName: '二等座,硬座,硬卧,无座',
  TrainForceInsuranceId: 0,
  TrainDescription: '高铁动车限乘二等座。普通列车限乘硬卧',
  HotelType: Enforcement.Warn,
  HotelOneCityCode: '1101,3101,4401,4403',
  HotelOneAmount: 600,
  HotelOtherAmount: 400,
  HotelDescription: '北上广深每晚不超过600元。其他城市每晚不超过400元',
  InternationalHotelAmount: 1200,
  InternationalHotelDescription: '每晚不超过1200元',
  Setting: '{}',
};

export type Policy = typeof standard;

/** `standard` mostly warns, `executive` allows everything, `strict` refuses. */
export const policies = {
  standard,
  executive: {
    ...standard,
    Id: '402',
    Name: '高管差旅标准',
    FlightCabinLevel: 'Y,SY,C,F',
    FlightRefusedCabinLevel: '',
    FlightDiscountLimit: 0,
    FlightDescription: '舱位不限,折扣不限',
    InternationalFlightDescription: '舱位不限',
    TrainSeatTypeName: '商务座,特等座,一等座,二等座,软卧,硬卧,硬座,无座',
    TrainDescription: '席别不限',
    HotelOneAmount: 3000,
    HotelOtherAmount: 2000,
    HotelDescription: '北上广深每晚不超过3000元。其他城市每晚不超过2000元',
    InternationalHotelAmount: 5000,
    InternationalHotelDescription: '每晚不超过5000元',
  },
  strict: {
    ...standard,
    Id: '403',
    Name: '实习生差旅标准',
    FlightType: Enforcement.Refuse,
    FlightDiscountLimit: 0.7,
    FlightDescription: '限乘经济舱,票价不高于7折,超标不可预订',
    FlightIllegalTip: '超出差旅标准，不可预订',
    InternationalFlightDescription: '限乘经济舱,超标不可预订',
    TrainType: Enforcement.Refuse,
    TrainIllegalTip: '超出差旅标准，不可预订',
    HotelType: Enforcement.Refuse,
    HotelOneAmount: 400,
    HotelOtherAmount: 300,
    HotelDescription: '北上广深每晚不超过400元。其他城市每晚不超过300元',
    HotelIllegalTip: '超出差旅标准，不可预订',
  },
} satisfies Record<string, Policy>;

export function nightlyLimit(policy: Policy, { number, record }: City): number {
  if (record.CountryCode !== 'CN') return policy.InternationalHotelAmount;
  return policy.HotelOneCityCode.split(',').includes(number) ? policy.HotelOneAmount : policy.HotelOtherAmount;
}
