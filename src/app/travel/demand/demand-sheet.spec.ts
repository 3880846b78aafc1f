import { carLayouts, meetingLayout } from './demand-layouts';
import { DemandLayout, DemandSheet } from './demand-sheet';
import { DemandModel } from './demand.models';

function filled(layout: DemandLayout, fields: DemandModel): DemandSheet {
  const sheet = new DemandSheet(layout);
  layout.rows.forEach(({ field }) => sheet.set(field, '0'));
  Object.entries({ LiaisonPhone: '13800001001', ...fields }).forEach(([field, value]) => sheet.set(field, value));
  return sheet;
}

describe('a demand', () => {
  it.each<[DemandLayout, DemandModel, string | undefined]>([
    [meetingLayout, { CompanyEmail: 'li.wei-2@Qing-Lan.com.cn' }, undefined],
    [meetingLayout, { CompanyEmail: 'li@lan' }, '邮箱格式不正确'],
    [meetingLayout, { LiaisonPhone: '12800001001' }, '电话格式不正确'],
    [carLayouts.DeliverFlight, { Address: '' }, undefined],
    [carLayouts.DeliverFlight, { Remarks: '' }, '请完善信息'],
    [carLayouts.PickUpTrain, { Address: '' }, '请完善信息'],
    [carLayouts.CharterCar, { Remarks: '' }, undefined],
  ])('is checked (%#)', (layout, fields, fault) => expect(filled(layout, fields).firstFault()).toBe(fault));

  it('drops the airport of the city before', () => {
    const sheet = filled(carLayouts.PickUpFlight, { AirportCode: 'SHA' });
    sheet.offerPlaces([]);
    expect(Object.keys(sheet.model).filter((field) => field.startsWith('Airport'))).toEqual([]);
  });
});
