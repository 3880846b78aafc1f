import { textTable } from '@app/core/language/text-table';

export const passengerTexts = textTable(
  { notSaved: '乘客信息未能保存，请重试', notChosen: '该乘客已不在本次预订中' },
  {
    notSaved: 'The passenger could not be saved. Please try again.',
    notChosen: 'This passenger is no longer part of the booking',
  },
);
