import { textTable } from '@app/core/language/text-table';

/** The same in every style: the page translation gives the English. */
export const refusals = {
  addPassengerFirst: '请先添加旅客',
  addGuestFirst: '请先添加房客',
  overPolicy: (detail: string) => `超标不可预订,${detail}`,
  overPolicyForAgent: (detail: string) => `超标,${detail}`,
  noPermission: '您没有权限预订该类型产品！',
  full: '已满房，不可预订',
  guestOverPolicy: (name = '') => `房客${name}超标不可预订`,
  guestFull: '满房不可预订',
  roomsRemoved: (names: string) => `${names}预订信息因差标变化已被删除`,
};

export const roomChoiceTexts = textTable(
  {
    planGone: '您选择的房型已不可预订，请重新选择',
    noPolicy: (name = '') => `未获取到房客${name}的差旅标准，请刷新后重试`,
  },
  {
    planGone: 'The room you chose is no longer on offer. Please choose again.',
    noPolicy: (name = '') => `No travel policy was found for ${name}. Please refresh and try again.`,
  },
);
