import { TestBed } from '@angular/core/testing';
import { IdentityService } from '@app/core/identity/identity.service';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { render } from '@testing/render';
import { DemandItemMeetingComponent } from './demand-forms';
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

  it('is for today while nobody has picked a day, also on the next morning', () => {
    vi.useFakeTimers({ now: new Date('2030-03-01T20:00:00+08:00'), toFake: ['Date'] });
    const sheet = new DemandSheet(carLayouts.CharterCar);
    vi.setSystemTime(new Date('2030-03-02T08:00:00+08:00'));
    expect(sheet.filled).toMatchObject({ CharterCarDate: '2030-03-02' });
    sheet.set('CharterCarDate', '2030-03-05');
    expect(sheet.filled).toMatchObject({ CharterCarDate: '2030-03-05' });
  });

  it('says after a login that its texts are lost, if there were any', () => {
    const { toasts } = fakeDialogs();
    logInAs();
    for (const name of ['林知远', '']) {
      const { component, fixture } = render(DemandItemMeetingComponent);
      component.sheet.set('LiaisonName', name);
      TestBed.inject(IdentityService).removeIdentity();
      fixture.destroy();
      logInAs();
    }
    render(DemandItemMeetingComponent);
    expect(toasts).toHaveLength(1);
  });
});
