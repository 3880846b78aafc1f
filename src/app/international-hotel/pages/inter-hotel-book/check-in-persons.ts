import { HotelCombindInfo } from '@app/hotel/booking/room-booking.models';
import { Check, markedRow } from '@app/tmc/booking/checks';

export interface CheckInPerson {
  isMain?: boolean;
  isChild?: boolean;
  lastName?: string;
  firstName?: string;
}

/** One guest's room abroad, and who else sleeps in it. */
export interface InterHotelCombindInfo extends HotelCombindInfo {
  /** Absent until the first is added. */
  checkInPersonInfos?: CheckInPerson[];
}

const ONLY_CHINESE = /^[\u4e00-\u9fa5]+$/;

/** The main person is named by the document that is booked, which may be changed after he was listed. */
export function namesOf(person: CheckInPerson, { vmCredential }: InterHotelCombindInfo): string[] {
  const names = person.isMain ? [vmCredential.Surname, vmCredential.Givenname] : [person.lastName, person.firstName];
  return names.map((name) => name?.trim() ?? '');
}

const fullNames = (block: InterHotelCombindInfo, isWanted: (person: CheckInPerson) => unknown = () => true) =>
  (block.checkInPersonInfos ?? [])
    .filter(isWanted)
    .map((person) => namesOf(person, block))
    .filter((names) => names.every(Boolean));

const chineseNameIn = (block: InterHotelCombindInfo) =>
  fullNames(block).find((names) => ONLY_CHINESE.test(names.join('')));

export const checkInPersonsCheck: Check<InterHotelCombindInfo> = {
  fails: (block) => !!chineseNameIn(block),
  label: (_texts, block) => `请为入住人【${chineseNameIn(block)?.join(' ')}】输入拼音或者英文`,
  row: markedRow('checkinpersionid'),
  fold: 'isShowCredentialDetail',
};

/** A guest who stays alone is named by his document only. */
export function namesToBook(block: InterHotelCombindInfo): { CustomerName?: string; ChildrenName?: string } {
  if (!block.checkInPersonInfos) return {};
  const joined = (persons: string[][]) => persons.map((names) => names.join(',')).join('/');
  const others = fullNames(block, ({ isMain, isChild }) => !isMain && !isChild);
  return {
    CustomerName: others.length ? joined([...fullNames(block, ({ isMain }) => isMain), ...others]) : '',
    ChildrenName: joined(fullNames(block, ({ isChild }) => isChild)),
  };
}
