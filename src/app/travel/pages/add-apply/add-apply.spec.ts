import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { ActivatedRoute, Router, convertToParamMap } from '@angular/router';
import { of } from 'rxjs';
import { IdentityService } from '@app/core/identity/identity.service';
import { Overlays } from '@app/core/overlay/overlays';
import { ChoiceRowComponent } from '@app/tmc/components/form-rows/choice-row.component';
import { TmcEntity, TravelApprovalType } from '@app/tmc/models/company.models';
import { FakeMethod, fakeApi, later, networkFailure, refusal } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { runInZone, render, settle } from '@testing/render';
import { DateRowComponent } from '../../components/date-row.component';
import { TicksRowComponent } from '../../components/ticks-row.component';
import { TravelFormTripEntity } from '../../travel.models';
import {
  applicationToEdit,
  applicationToSend,
  fillDefaults,
  gapBeforeSave,
  gapBeforeSubmit,
  newApplication,
} from './application-rules';
import { AddApplyPage } from './add-apply.page';
import { AddStrokeComponent } from './add-stroke.component';
import { TravelSelectCityComponent } from './select-city.component';
import { TravelOrganizationComponent } from './travel-organization.component';
import { regionTypesOf, searchDays, setCities, toolOptions, tripTypesOf } from './trip-rules';

const tmc = {
  RegionTypeValue: 'Flight,Hotel,Train,InternationalFlight,InternationalHotel',
  TravelApprovalContent: 'Flight,Hotel,InternationalHotel',
  TravelApprovalType: TravelApprovalType.Free,
  OutNumberNameArray: ['合同号', '项目'],
} as TmcEntity;

const trip = (fields: Partial<TravelFormTripEntity> = {}): TravelFormTripEntity => ({
  TripType: 'Domestic',
  FromCityName: '北京',
  ToCityName: '上海',
  StartDate: '2030-03-01T00:00:00',
  EndDate: '2030-03-01T00:00:00',
  ...fields,
});

const draft = (...Trips: TravelFormTripEntity[]) =>
  applicationToEdit({
    OutNumbers: [{ Name: '项目', Code: 'P1' }],
    TravelForm: {
      Trips,
      Organization: { Id: '1' },
      OrganizationId: '1',
      CustomerName: '远川',
      Subject: '验收',
      ApprovalId: '7',
      ApprovalName: '陈',
      Numbers: [{ Name: '项目', Code: '' }],
    },
  });

describe('a travel application', () => {
  const EARLY = '出差结束时间不能早于出差开始时间';

  it.each<[Partial<TravelFormTripEntity>, string | undefined, string | undefined]>([
    [{ TravelTool: 'Flight' }, undefined, undefined],
    [{ TripType: undefined }, undefined, '请输入出差类别'],
    [{ FromCityName: '' }, undefined, '请输入开始城市'],
    [{ ToCityName: '' }, undefined, '请输入到达城市'],
    [{ TravelTool: 'InternationalHotel' }, undefined, '请输入住的城市'],
    [{ StartDate: undefined }, undefined, '请输入开始时间'],
    [{ EndDate: undefined }, undefined, '请输入结束时间'],
    [{ EndDate: '2030-02-28' }, EARLY, EARLY],
    [{ EndDate: '2031-02-28' }, undefined, undefined],
    [{ EndDate: '2031-03-01' }, undefined, '出差时间不能超过一年'],
  ])('with a second trip %j reports %s on save and %s on submit', (fields, atSave, atSubmit) => {
    const application = draft(trip(), trip(fields));
    expect(gapBeforeSave(application)?.message).toBe(atSave);
    expect(gapBeforeSubmit(application, tmc)).toEqual(atSubmit && { row: '[addStroke="1"]', message: atSubmit });
  });

  it.each([
    [{ Organization: undefined, CustomerName: '' }, '请选择所属部门'],
    [{ CustomerName: '', Subject: '' }, '请选择客户或公司'],
    [{ Subject: '', Trips: [{}] }, '请输入出差事由'],
  ])('with %j cannot be submitted: %s', (fields, message) => {
    const application = draft(trip());
    Object.assign(application.TravelForm, fields);
    expect(gapBeforeSubmit(application, tmc)?.message).toBe(message);
  });

  it.each([
    [TravelApprovalType.None, undefined],
    [TravelApprovalType.Free, '请选择审批人'],
    [TravelApprovalType.Approver, undefined],
  ])('without an approver is refused only if the user must pick one (approval type %i)', (type, message) => {
    const application = { ...draft(trip()), ApprovalName: undefined };
    expect(gapBeforeSubmit(application, { ...tmc, TravelApprovalType: type })?.message).toBe(message);
  });

  it('sends new choices in the application and in its form, and keeps its stored codes', () => {
    const stored = trip({ TravelTool: 'Flight' });
    const application = { ...draft(stored, stored, stored), ApprovalId: '8', ApprovalName: '周' };
    application.TravelForm.Organization = { Id: '2' };
    application.TravelForm.Trips[1].travelTools = ['Flight', 'Hotel'];
    application.TravelForm.Trips[2].travelTools = [];
    const choices = { ApprovalId: '8', ApprovalName: '周', OrganizationId: '2' };
    const Numbers = [
      { Name: '合同号', Code: '' },
      { Name: '项目', Code: 'P1' },
    ];
    expect(applicationToSend(application, tmc)).toMatchObject({
      ...choices,
      OutNumbers: Numbers,
      TravelForm: {
        ...choices,
        Numbers,
        Variables: JSON.stringify({ NumberList: Numbers }),
        DayCount: 1,
        Trips: [{ EndDate: '2030-03-01', TravelTool: 'Flight' }, { TravelTool: 'Flight,Hotel' }, { TravelTool: '' }],
      },
    });
  });

  it('that stays open overnight is sent with the current day by default', () => {
    vi.useFakeTimers({ now: new Date('2030-03-02T08:00:00+08:00'), toFake: ['Date'] });
    const application = { TravelForm: { Trips: [{}, { StartDate: '2030-03-01', EndDate: '2030-03-01' }] } };
    const days = applicationToSend(application).TravelForm.Trips.map(({ StartDate, EndDate }) => [StartDate, EndDate]);
    expect(days).toEqual([
      ['2030-03-02', '2030-03-02'],
      ['2030-03-01', '2030-03-01'],
    ]);
  });

  it('that stays open overnight keeps its number of days if a start was picked', () => {
    vi.useFakeTimers({ now: new Date('2030-03-01T23:50:00+08:00'), toFake: ['Date'] });
    const application = { TravelForm: { Trips: [{}] } };
    const { fixture } = render(AddStrokeComponent, { trip: application.TravelForm.Trips[0], enable: true });
    const [start, end] = fixture.debugElement.queryAll(By.directive(DateRowComponent));
    start.componentInstance.dateChange.emit('2030-03-01');
    vi.setSystemTime(new Date('2030-03-02T08:00:00+08:00'));
    expect(applicationToSend(application).TravelForm).toMatchObject({ DayCount: 1, Trips: [{ Day: 1 }] });
    end.componentInstance.dateChange.emit('2030-03-04');
    expect(applicationToSend(application).TravelForm).toMatchObject({ DayCount: 4, Trips: [{ Day: 4 }] });
  });

  it('keeps values that were picked before the defaults have loaded', () => {
    const application = draft();
    const Staff = { Organization: { Id: '5' }, CostCenter: { Code: 'C5', Name: '市场中心' } };
    const defaults = { Staff, ApprovalId: '9', ApprovalName: '沈' };
    fillDefaults(application, defaults);
    expect(application).toMatchObject({ ApprovalId: '7', TravelForm: { Organization: { Id: '1' } } });
    const untouched = newApplication();
    fillDefaults(untouched, defaults);
    const costCenter = { CostCenterCode: 'C5', CostCenterName: '市场中心' };
    expect(untouched).toMatchObject({ ...defaults, TravelForm: { Organization: { Id: '5' }, ...costCenter } });
  });

  it('is loaded with the approver that was stored with it', () => {
    const Variables = JSON.stringify({ ApprovalId: '8', ApprovalName: '周' });
    const application = applicationToEdit({ TravelForm: { ApprovalId: '7', ApprovalName: '陈', Variables } });
    expect(application).toMatchObject({ ApprovalId: '8', ApprovalName: '周' });
  });
});

describe('a trip', () => {
  it.each([
    ['Flight,Train', true, false],
    ['InternationalFlight', true, true],
    ['', false, false],
  ])('with approvals for %j can be domestic: %s, abroad: %s', (TravelApprovalContent, domestic, international) => {
    expect(tripTypesOf({ ...tmc, TravelApprovalContent })).toEqual({ domestic, international });
  });

  it.each<[Partial<TravelFormTripEntity>, string[]]>([
    [{ TripType: undefined }, []],
    [{}, ['Flight', 'Hotel']],
    [{ TripType: 'International' }, ['InternationalHotel']],
    [{ travelTools: ['Train'] }, ['Flight', 'Hotel', 'Train']],
  ])('with %j offers the products %j', (fields, tools) => {
    const options = toolOptions(trip(fields), regionTypesOf(tmc), tmc.TravelApprovalContent);
    expect(options.map(({ value }) => value)).toEqual(tools);
  });

  it('loses its domestic products when it becomes international', () => {
    const edited = trip({ travelTools: ['Flight'] });
    const inputs = { regionTypes: regionTypesOf(tmc), TravelApprovalContent: tmc.TravelApprovalContent };
    const { fixture } = render(AddStrokeComponent, { trip: edited, enable: true, ...inputs });
    const row = <Row>(type: Type<Row>): Row => fixture.debugElement.query(By.directive(type)).componentInstance;
    const typeRow = row(ChoiceRowComponent<string>);
    typeRow.valueChange.emit('Domestic');
    expect(edited.travelTools).toEqual(['Flight']);
    typeRow.valueChange.emit('International');
    fixture.detectChanges();
    expect([edited.TripType, edited.travelTools]).toEqual(['International', []]);
    expect(row(TicksRowComponent).choices.map(({ value }) => value)).toEqual(['InternationalHotel']);
  });

  it('adds each city once, and removes a city when its chip is tapped', async () => {
    logInAs();
    const api = fakeApi({
      'TmcApiTravelUrl-Home-GetCitys': () => [
        { Id: '91', Code: '1', Name: '北京' },
        { Id: '92', Code: '2' },
      ],
    });
    const selectedCitys = [
      { Code: '1', Name: '北京' },
      { Code: '3', Name: '广州' },
    ];
    const inputs = { tripType: 'International', isMulti: false, selectedCitys };
    const { component, element } = render(TravelSelectCityComponent, inputs);
    const rows = await vi.waitUntil(() => {
      const found = element.querySelectorAll<HTMLElement>('.ui-picks button');
      return found.length > 1 && found;
    });
    rows.forEach((row) => row.click());
    element.querySelector<HTMLElement>('.chips button')?.click();
    expect(component.selectedCitys?.map(({ Code }) => Code)).toEqual(['3', '2']);
    expect(api.sent('TmcApiTravelUrl-Home-GetCitys')).toMatchObject([{ Type: 'International' }]);
  });

  it('keeps only its first 15 destinations', () => {
    const edited = trip();
    setCities(
      edited,
      'ToCities',
      [...'abcdefghijklmnopq'].map((Code) => ({ Code })),
    );
    expect(edited.ToCityCode).toBe([...'abcdefghijklmno'].join());
  });

  it.each([
    ['2030-01-10', '2030-03-01', '2030-03-01', '2030-03-02'],
    ['2030-04-30', '2030-04-30', '2030-05-01', '2030-05-01'],
  ])('of one day, if searched on %s, is from %s to %s, with check-out on %s', (today, start, end, checkOutDate) => {
    expect(searchDays(trip(), today)).toEqual({ start, end, stay: { checkInDate: start, checkOutDate } });
  });
});

const UNSAVED = '修改尚未保存，是否确定离开？';

async function openForm() {
  const { component, element, fixture } = render(AddApplyPage);
  await vi.waitFor(() => expect(element.querySelector('ion-footer ion-button')).toBeTruthy());
  const tap = (button: string) => element.querySelector(button)?.dispatchEvent(new Event('click', { bubbles: true }));
  const type = (value: string) =>
    element.querySelector('ion-input')?.dispatchEvent(new CustomEvent('ionInput', { detail: { value } }));
  return { component, element, fixture, tap, type };
}

it('a new application can be left without a question until the user fills in something', async () => {
  TestBed.overrideProvider(ActivatedRoute, { useValue: { queryParamMap: of(convertToParamMap({})) } });
  logInAs();
  const { alerts } = fakeDialogs(false);
  const defaults = later();
  fakeApi({ 'TmcApiHomeUrl-Tmc-GetTmc': () => tmc, 'TmcApiTravelUrl-Home-GetInitInfo': () => defaults.promise });
  const { component, element, type } = await openForm();
  expect(await component.canDeactivate()).toBe(true);
  type('星河');
  defaults.resolve({ Staff: { Name: '林知远', Organization: { Id: '5' } }, ApprovalId: '9', ApprovalName: '沈' });
  await vi.waitFor(() => expect(element.textContent).toContain('林知远'));
  expect([await component.canDeactivate(), alerts]).toEqual([false, [UNSAVED]]);
  type('');
  expect([await component.canDeactivate(), alerts]).toEqual([true, [UNSAVED]]);
});

describe('the form of a draft', () => {
  const SAVE = 'TmcApiTravelUrl-Home-Save';

  beforeEach(() => {
    TestBed.overrideProvider(ActivatedRoute, { useValue: { queryParamMap: of(convertToParamMap({ id: '7' })) } });
    const form = { Id: '7', CustomerName: '远川', Trips: [trip()] };
    fakeApi({
      'TmcApiHomeUrl-Tmc-GetTmc': () => tmc,
      'TmcApiTravelUrl-Home-Detail': () => ({ StatusType: 4, TravelForm: form }),
    });
    logInAs();
  });

  it('shortens a long reason only after the pinyin input of a word is finished', async () => {
    const { alerts } = fakeDialogs();
    const { element } = await openForm();
    const field = await vi.waitUntil(() => element.querySelector('textarea'));
    const compose = (type: string) => field.dispatchEvent(new CompositionEvent(type, { bubbles: true }));
    const reason = '字'.repeat(49);
    compose('compositionstart');
    for (const word of ['ce\u2006shi', '测试']) {
      field.value = reason + word;
      field.dispatchEvent(new InputEvent('input', { bubbles: true }));
      await settle();
      expect([field.value, alerts]).toEqual([reason + word, []]);
    }
    compose('compositionend');
    await expect.poll(() => [field.value, alerts]).toEqual([`${reason}测`, ['长度不能超过50个']]);
  });

  it('deletes only the selected trip, and only after confirmation', async () => {
    const { alerts } = fakeDialogs(false);
    const Trips = ['上海', '广州', '深圳'].map((ToCityName) => trip({ ToCityName, ToCityCode: ToCityName }));
    const api = fakeApi({
      'TmcApiTravelUrl-Home-Detail': () => ({ StatusType: 4, TravelForm: { Id: '7', Trips } }),
      [SAVE]: () => true,
    });
    const { element, tap } = await openForm();
    for (const left of [3, 2]) {
      tap('[addStroke="1"] .ui-section ion-button');
      await settle();
      expect(element.querySelectorAll('app-add-stroke')).toHaveLength(left);
    }
    tap('ion-footer ion-button');
    await vi.waitFor(() => expect(api.sent(SAVE)).toHaveLength(1));
    expect(alerts).toHaveLength(2);
    expect(api.sent(SAVE)).toMatchObject([{ TravelForm: { Trips: [{ ToCityName: '上海' }, { ToCityName: '深圳' }] } }]);
  });

  it('loads departments level by level, and searches them by name from the top level', async () => {
    logInAs();
    const api = fakeApi({ Departments: () => [{ Id: '5', Name: '市场部', HasChildren: true }] });
    const { element } = render(TravelOrganizationComponent, { reqMethod: 'Departments' });
    (await vi.waitUntil(() => element.querySelector<HTMLElement>('.lower'))).click();
    await vi.waitFor(() => expect(api.sent('Departments')).toHaveLength(2));
    const typed = new CustomEvent('ionInput', { detail: { value: '销售 ' } });
    element.querySelector('ion-searchbar')?.dispatchEvent(typed);
    await vi.waitFor(() =>
      expect(api.sent('Departments')).toMatchObject([
        { ParentId: 0, Name: '' },
        { ParentId: '5', Name: '' },
        { ParentId: 0, Name: '销售' },
      ]),
    );
  });

  it('sends the codes of the picked department, cost centre and city', async () => {
    const api = fakeApi({ [SAVE]: () => true });
    const picked = { Id: '2', Code: 'C2', Name: '南方' };
    const open = vi.spyOn(TestBed.inject(Overlays), 'openModal').mockResolvedValue(picked);
    const { element, tap } = await openForm();
    const rows = [...element.querySelectorAll<HTMLElement>('app-picker-row')];
    for (const label of ['所属部门', '成本中心', '出发城市']) {
      rows
        .find(({ textContent }) => textContent?.includes(label))
        ?.querySelector('ion-item')
        ?.click();
      await settle();
    }
    expect(open).toHaveBeenCalledTimes(3);
    tap('ion-footer ion-button');
    await vi.waitFor(() => expect(api.sent(SAVE)).toHaveLength(1));
    const Trips = [{ FromCityCode: 'C2', FromCityName: '南方()' }];
    expect(api.sent(SAVE)).toMatchObject([
      {
        TravelForm: { OrganizationId: '2', Organization: picked, CostCenterCode: 'C2', CostCenterName: '南方', Trips },
      },
    ]);
  });

  it.each([
    [TravelApprovalType.Free, '周'],
    [TravelApprovalType.Approver, ''],
  ])('with approvals of type %i shows the approver "%s" after a tap', async (type, name) => {
    fakeApi({ 'TmcApiHomeUrl-Tmc-GetTmc': () => ({ ...tmc, TravelApprovalType: type }) });
    vi.spyOn(TestBed.inject(Overlays), 'openModal').mockResolvedValue({ Value: '8', Text: '周' });
    const { element, tap } = await openForm();
    tap('[accountId]');
    await settle();
    expect(element.querySelector('[accountId] .ui-value')?.textContent).toBe(name);
  });

  it('is read-only after the application was submitted', async () => {
    fakeApi({ 'TmcApiTravelUrl-Home-Detail': () => ({ StatusType: 3, TravelForm: { Id: '7', Trips: [trip()] } }) });
    const { element } = render(AddApplyPage);
    const field = await vi.waitUntil(() => element.querySelector('ion-input'));
    expect([field.readonly, element.querySelector('ion-footer, .add')]).toEqual([true, null]);
  });

  it('shows a message on submit if the company has no approval process', async () => {
    const { alerts } = fakeDialogs();
    fakeApi({
      'TmcApiTravelUrl-Home-Detail': () => ({ ...draft(trip()), StatusType: 4 }),
      'TmcApiTravelUrl-Home-Submit': () => refusal('FlowNotExist'),
    });
    const { tap } = await openForm();
    tap('ion-footer ion-button:last-child');
    await vi.waitFor(() => expect(alerts).toEqual(['未创建审批流程']));
  });

  it.each([
    ['what was typed before the session expired', false, '星河'],
    ['the stored draft if the changed one was sent', true, '远川'],
  ])('shows after a new login %s', async (_, isSent, shown) => {
    fakeApi({ [SAVE]: () => true });
    const { component, fixture, type } = await openForm();
    type('星河');
    if (isSent) await component['onSave']();
    TestBed.inject(IdentityService).removeIdentity();
    fixture.destroy();
    logInAs();
    const { element } = await openForm();
    expect(element.querySelector('ion-input')?.value).toBe(shown);
  });

  it.each<[string, string, string, FakeMethod?]>([
    ['opens the list if the user is still on the page', '/add-apply?id=7', '/business-list?doRefresh=true'],
    ['reloads the list if the user has gone there', '/business-list', '/business-list?doRefresh=true'],
    ['stays on a booking if the user has gone there', '/flight-book', '/flight-book'],
    ['stays on the page if no answer comes', '/add-apply?id=7', '/add-apply?id=7', networkFailure],
    ['reloads the list if no answer comes', '/business-list', '/business-list?doRefresh=true', networkFailure],
  ])('after a slow save, %s', async (_, page, expected, answer = () => true) => {
    fakeDialogs();
    const router = TestBed.inject(Router);
    await runInZone(() => router.navigateByUrl('/add-apply?id=7'));
    const saved = later();
    const api = fakeApi({ [SAVE]: (...call) => saved.promise.then(() => answer(...call)) });
    const { tap } = await openForm();
    tap('ion-footer ion-button');
    await vi.waitFor(() => expect(api.sent(SAVE)).toHaveLength(1));
    await runInZone(() => router.navigateByUrl(page));
    saved.resolve(true);
    await settle();
    await vi.waitFor(() => expect(router.url).toBe(expected));
  });

  it.each([
    ['accepted', () => true, []],
    ['refused', () => refusal('维护中'), ['维护中', UNSAVED]],
    ['not answered', networkFailure, [expect.stringMatching('申请可能已经送达'), expect.stringMatching('如未送达')]],
  ])('asks the right questions before it is left if the last save was %s', async (_, answer, expected) => {
    const { alerts } = fakeDialogs();
    const answered = later();
    const api = fakeApi({ [SAVE]: () => answered.promise.then((): unknown => answer()) });
    const { component, tap, type } = await openForm();
    type('星河');
    tap('ion-footer ion-button');
    await vi.waitFor(() => expect(api.sent(SAVE)).toHaveLength(1));
    expect([await component.canDeactivate(), alerts]).toEqual([true, []]);
    answered.resolve(true);
    await vi.waitFor(() => expect(component['sending'].isRunning).toBe(false));
    expect([await component.canDeactivate(), alerts]).toEqual([true, expected]);
  });

  it('does not warn of an unanswered save of the form before it', async () => {
    const { alerts } = fakeDialogs();
    fakeApi({ [SAVE]: networkFailure });
    const { fixture, tap } = await openForm();
    tap('ion-footer ion-button');
    await vi.waitFor(() => expect(alerts).toHaveLength(1));
    fixture.destroy();
    const { component, type } = await openForm();
    type('星河');
    expect([await component.canDeactivate(), alerts.slice(1)]).toEqual([true, [UNSAVED]]);
  });
});
