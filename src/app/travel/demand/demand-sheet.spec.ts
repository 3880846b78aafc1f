import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { Overlays } from '@app/core/overlay/overlays';
import { FakeMethod, fakeApi, networkFailure } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { render, settle } from '@testing/render';
import { DemandListPage } from '../pages/demand-list/demand-list.page';
import { DemandItemTeamComponent } from './demand-forms';
import { carLayouts, meetingLayout } from './demand-layouts';
import { DemandLayout, DemandRow, DemandSheet } from './demand-sheet';
import { DemandSheetComponent } from './demand-sheet.component';
import { CarType, DemandModel, DemandType, OtherDemandModel } from './demand.models';
import { DemandService } from './demand.service';

const SAVE = 'TmcApiHomeUrl-Home-SaveDemand';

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
  ])('is validated (%#)', (layout, fields, fault) => expect(filled(layout, fields).firstFault()?.[1]).toBe(fault));

  it('drops the airport when the city changes', () => {
    const sheet = filled(carLayouts.PickUpFlight, { AirportCode: 'SHA' });
    sheet.offerPlaces([]);
    expect(Object.keys(sheet.model).filter((field) => field.startsWith('Airport'))).toEqual([]);
  });

  it('is submitted only if it is valid; otherwise the invalid row shakes', async () => {
    const { alerts } = fakeDialogs();
    const passed = vi.fn();
    const shake = vi.spyOn(Element.prototype, 'animate');
    for (const Remarks of ['', '两件行李']) {
      const { component, element } = render(DemandSheetComponent, {
        sheet: filled(carLayouts.DeliverFlight, { Remarks }),
      });
      component.passed.subscribe(passed);
      element.querySelector<HTMLElement>('.ui-form-button')?.click();
    }
    expect([alerts, passed.mock.calls.length]).toEqual([['请完善信息'], 1]);
    await vi.waitFor(() => expect(shake.mock.contexts).toMatchObject([{ textContent: '备注' }]));
  });

  it('offers only the stations of the chosen city, and clears them for a city without stations', async () => {
    const service = TestBed.inject(DemandService);
    const city = { Code: '3101', Name: '上海', CityCode: '3101', CityName: '上海' };
    const stations = [
      { Code: 'SHH', Name: '上海站', CityCode: '3101' },
      { Code: 'BJP', Name: '北京站', CityCode: '1101' },
    ];
    vi.spyOn(service, 'getCities').mockResolvedValue([city]);
    vi.spyOn(service, 'getStations').mockResolvedValue(stations);
    const openModal = vi.spyOn(TestBed.inject(Overlays), 'openModal').mockResolvedValue(city);
    const sheet = new DemandSheet(carLayouts.PickUpTrain);
    const { component } = render(DemandSheetComponent, { sheet });
    const cityRow = sheet.layout.rows.find(({ kind }) => kind === 'city') as DemandRow;
    await component['onSelectCity'](cityRow);
    await vi.waitFor(() => expect(sheet.places).toEqual([{ label: '上海站', value: stations[0] }]));
    sheet.choose(sheet.placeRow as DemandRow, stations[0]);
    openModal.mockResolvedValue({ Code: '3302', Name: '嵊泗' });
    await component['onSelectCity'](cityRow);
    await settle();
    expect(sheet.places).toEqual([]);
    expect(Object.values(sheet.model)).toContain('嵊泗');
    expect(Object.values(sheet.model)).not.toContain('上海站');
  });

  it('for a group is sent with all chosen products, and is kept until the server confirms it', async () => {
    fakeDialogs();
    logInAs();
    const answers = [null, true];
    const api = fakeApi({ [SAVE]: () => answers.shift() });
    const { fixture } = render(DemandListPage);
    const team: DemandItemTeamComponent = fixture.debugElement.query(
      By.directive(DemandItemTeamComponent),
    ).componentInstance;
    team.sheet.set('LiaisonName', '林知远');
    team.sheet.set('ProductType', ['Flight', 'Hotel']);
    for (const left of ['林知远', '']) {
      team.demandTeam.emit({ demandTeamModel: team.sheet.filled });
      await vi.waitFor(() => expect([answers.length, team.sheet.text('LiaisonName')]).toEqual([left ? 1 : 0, left]));
      await settle();
    }
    expect(api.sent(SAVE)[0]).toMatchObject({ DemandType: 8, Demand: { ProductType: 'Flight,Hotel' } });
  });

  it.each<[string, FakeMethod]>([
    ['gets no answer', networkFailure],
    ['is not confirmed', () => null],
  ])('that %s tells the user to contact the agency', async (_, answer) => {
    const { alerts } = fakeDialogs();
    logInAs();
    fakeApi({ [SAVE]: answer });
    await render(DemandListPage).component['saveDemand']({ reset: vi.fn() }, {});
    expect(alerts).toEqual([expect.stringContaining('我的 > 联系我们')]);
  });

  it('for a ride is sent with the type that is shown', async () => {
    fakeDialogs();
    logInAs();
    const api = fakeApi({ [SAVE]: () => true });
    const { component } = render(DemandListPage);
    const rides: Partial<OtherDemandModel> = {
      demandPickUpFlight: { Remarks: '接机' },
      demandCharterCar: { Remarks: '包车' },
    };
    component['segmentChanged'](DemandType.CarDemand);
    await component['onCarSubmit']({ reset: vi.fn() }, { data: rides as OtherDemandModel, type: CarType.CharterCar });
    expect(api.sent(SAVE)).toEqual([{ DemandType: 11, Tag: 'CharterCar', Demand: { Remarks: '包车' } }]);
  });

  it('is for the current day until the user picks one, even if the page stays open overnight', () => {
    vi.useFakeTimers({ now: new Date('2030-03-01T20:00:00+08:00'), toFake: ['Date'] });
    const sheet = new DemandSheet(carLayouts.CharterCar);
    vi.setSystemTime(new Date('2030-03-02T08:00:00+08:00'));
    expect(sheet.filled).toMatchObject({ CharterCarDate: '2030-03-02' });
    sheet.set('CharterCarDate', '2030-03-05');
    expect(sheet.filled).toMatchObject({ CharterCarDate: '2030-03-05' });
  });
});
