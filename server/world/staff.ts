import { CostCenter, Department } from './departments';
import { Credential, DOCUMENT_TYPES, ID_CARD, PASSPORT, issueDocument } from './documents';
import { Person, inLatin, inventPerson } from './people';
import { Policy, policies } from './policies';
import { Chance, seeded } from './seeded';

export type BookType = 'Self' | 'Secretary' | 'All';

export interface Staff {
  accountId: string;
  name: string;
  number: string;
  mobile: string;
  email: string;
  bookType: BookType;
  policy?: Policy;
  department: Department;
  costCenter: CostCenter;
  /** One for each level, the first level first. */
  approvers: Staff[];
  credentials: Credential[];
  /** The documents of people from outside who have travelled with him. */
  frequentPassengers: Credential[];
  isConfirmInfo: boolean;
  isModifyPassword: boolean;
}

export interface Profile extends Person {
  accountId?: string;
  bookType?: BookType;
  policy?: Policy;
  documentTypes: number[];
  hasApprovers: boolean;
  /** Has confirmed neither his password nor a document. */
  isNew?: boolean;
}

const bookTypeNames = { Self: '本人预订', Secretary: '秘书代订', All: '全员代订' };

function character(name: string, gender: Person['gender'], birthday: string, more: Partial<Profile>): Profile {
  const usual = { policy: policies.standard, documentTypes: [ID_CARD, PASSPORT], hasApprovers: true };
  return { name, gender, birthday, ...usual, ...more };
}

/** The demo logins, and one colleague for each case worth trying. They lead the client company's staff list. */
export const demoProfiles = [
  character('林知远', 'M', '1990-03-12', { accountId: '1001' }),
  character('周明漪', 'F', '1993-08-21', { accountId: '1002', bookType: 'Secretary' }),
  character('陈望舒', 'F', '1985-11-05', { accountId: '1003', bookType: 'All', policy: policies.executive }),
  character('沈怀川', 'M', '1976-01-18', { policy: policies.executive, hasApprovers: false }),
  character('苏念安', 'F', '2002-06-09', { policy: policies.strict }),
  character('陆景珩', 'M', '1988-09-27', { policy: undefined }),
  character('叶听澜', 'F', '1991-04-02', { documentTypes: DOCUMENT_TYPES }),
  character('方予白', 'M', '1997-12-14', { documentTypes: [], isNew: true }),
  character('江晚晴', 'F', '1994-07-23', { hasApprovers: false }),
];

function inventProfile(chance: Chance): Profile {
  const { standard, executive, strict } = policies;
  return {
    ...inventPerson(chance),
    policy: chance.chance(0.7) ? standard : chance.pick([executive, strict, undefined]),
    documentTypes: chance.chance(0.7) ? [ID_CARD] : [ID_CARD, chance.pick([PASSPORT, ...DOCUMENT_TYPES.slice(1)])],
    hasApprovers: chance.chance(0.9),
  };
}

function profilesOf(known: Profile[], count: number, chance: Chance): Profile[] {
  const byName = new Map(known.map((profile) => [profile.name, profile]));
  while (byName.size < count) {
    const profile = inventProfile(chance);
    if (!byName.has(profile.name)) byName.set(profile.name, profile);
  }
  return [...byName.values()];
}

interface Employer {
  id: string;
  departments: Department[];
  costCenters: CostCenter[];
}

export function buildStaff({ id, departments, costCenters }: Employer, count: number, known: Profile[] = []): Staff[] {
  const chance = seeded(`staff of ${id}`);
  const profiles = profilesOf(known, count, chance);
  const staff = profiles.map((profile, index): Staff => {
    const serial = String(index + 1).padStart(4, '0');
    const accountId = profile.accountId ?? id + serial;
    const guests = Array.from({ length: index < known.length ? 2 : 0 }, () => inventPerson(chance));
    return {
      accountId,
      name: profile.name,
      number: `E${id}${serial}`,
      mobile: `138${accountId.padStart(8, '0')}`,
      email: `${inLatin(profile.name).toLowerCase()}@client${id}.example`,
      bookType: profile.bookType ?? 'Self',
      policy: profile.policy,
      department: departments[1 + (index % (departments.length - 1))],
      costCenter: costCenters[index % costCenters.length],
      approvers: [],
      credentials: profile.documentTypes.map((type) => issueDocument(`${accountId}0${type}`, type, profile, chance)),
      frequentPassengers: guests.map((guest, at) => issueDocument(`${accountId}9${at}`, at + 1, guest, chance)),
      isConfirmInfo: !profile.isNew,
      isModifyPassword: !profile.isNew,
    };
  });
  const managers = staff.slice(2, 4);
  staff.forEach((member, index) => {
    if (profiles[index].hasApprovers) member.approvers = managers.filter((manager) => manager !== member);
  });
  return staff;
}

function personRecord({ accountId, name, number, mobile, email }: Staff) {
  return {
    Id: `7${accountId}`,
    AccountId: accountId,
    Account: { Id: accountId, Name: name, RealName: name, Mobile: mobile, Email: email },
    Name: name,
    Number: number,
    Email: email,
  };
}

/** A staff member as the server sends him: as the user's own record, and among the `Staffs` of a booking. */
export function staffRecord(staff: Staff) {
  const { department, costCenter } = staff;
  const approvers = staff.approvers.map((approver, index) => ({
    ...personRecord(approver),
    Tag: `${index + 1}`,
    Type: 2,
  }));
  return {
    ...personRecord(staff),
    Nickname: staff.name,
    StaffNumber: staff.number,
    OutNumber: `HR-${staff.number}`,
    BookType: staff.bookType,
    BookTypeName: bookTypeNames[staff.bookType],
    Policy: staff.policy,
    Organization: { Id: department.Id, Code: department.Code, Name: department.Name },
    OrganizationName: department.Name,
    CostCenter: costCenter,
    CostCenterName: costCenter.Name,
    CostCenterCode: costCenter.Code,
    Approvers: approvers,
    DefaultApprover: approvers.at(0),
    Country: 'CN',
    IsConfirmInfo: staff.isConfirmInfo,
    IsModifyPassword: staff.isModifyPassword,
  };
}
