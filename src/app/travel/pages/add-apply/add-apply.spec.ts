import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { ActivatedRoute, Router, convertToParamMap } from '@angular/router';
import { of } from 'rxjs';
import { IdentityService } from '@app/core/identity/identity.service';
import { TmcEntity, TravelApprovalType } from '@app/tmc/models/company.models';
import { fakeApi, later } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { inApp, render, settle } from '@testing/render';
import { DateRowComponent } from '../../components/date-row.component';
import { TravelFormTripEntity } from '../../travel.models';
import {
  applicationToEdit,
  applicationToSend,
  fillDefaults,
  gapBeforeSave,
  gapBeforeSubmit,
  resume,
  toKeep,
} from './application-rules';
import { AddApplyPage } from './add-apply.page';
import { AddStrokeComponent } from './add-stroke.component';
import { regionTypesOf, searchDays, setCities, toolOptions } from './trip-rules';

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
    [{ TravelTool: 'InternationalHotel' }, undefined, '请输入住的城市'],
    [{ StartDate: undefined }, undefined, '请输入开始时间'],
    [{ EndDate: '2030-02-28' }, EARLY, EARLY],
    [{ EndDate: '2031-02-28' }, undefined, undefined],
    [{ EndDate: '2031-03-01' }, undefined, '出差时间不能超过一年'],
  ])('with a second trip %j stops a save with %s and a submit with %s', (fields, atSave, atSubmit) => {
    const application = draft(trip(), trip(fields));
    expect(gapBeforeSave(application)?.message).toBe(atSave);
    expect(gapBeforeSubmit(application, tmc)).toEqual(atSubmit && { row: '[addStroke="1"]', message: atSubmit });
  });

  it.each([
    [TravelApprovalType.None, '请选择审批人'],
    [TravelApprovalType.Free, '请选择审批人'],
    [TravelApprovalType.Approver, undefined],
  ])('asks anew for an approver whose name a reload has taken, where he can be picked (%i)', (type, message) => {
    const picked = { ...draft(trip()), ApprovalId: '8', ApprovalName: '周' };
    const application = draft(trip());
    resume(application, toKeep(null, picked, ''));
    expect(gapBeforeSubmit(application, { ...tmc, TravelApprovalType: type })?.message).toBe(message);
  });

  it('sends new choices at both levels, and keeps its stored codes', () => {
    const application = { ...draft(trip()), ApprovalId: '8', ApprovalName: '周' };
    application.TravelForm.Organization = { Id: '2' };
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
        Trips: [{ EndDate: '2030-03-01' }],
      },
    });
  });

  it('begun in the evening is sent for the day on which it is finished', () => {
    vi.useFakeTimers({ now: new Date('2030-03-02T08:00:00+08:00'), toFake: ['Date'] });
    const application = { TravelForm: { Trips: [{}, { StartDate: '2030-03-01', EndDate: '2030-03-01' }] } };
    const days = applicationToSend(application).TravelForm.Trips.map(({ StartDate, EndDate }) => [StartDate, EndDate]);
    expect(days).toEqual([
      ['2030-03-02', '2030-03-02'],
      ['2030-03-01', '2030-03-01'],
    ]);
  });

  it('whose start was picked in the evening keeps its length', () => {
    vi.useFakeTimers({ now: new Date('2030-03-01T23:50:00+08:00'), toFake: ['Date'] });
    const application = { TravelForm: { Trips: [{}] } };
    const { fixture } = render(AddStrokeComponent, { trip: application.TravelForm.Trips[0], enable: true });
    const start: DateRowComponent = fixture.debugElement.query(By.directive(DateRowComponent)).componentInstance;
    start.dateChange.emit('2030-03-01');
    vi.setSystemTime(new Date('2030-03-02T08:00:00+08:00'));
    expect(applicationToSend(application).TravelForm).toMatchObject({ DayCount: 1, Trips: [{ Day: 1 }] });
  });

  it('keeps what was picked before its defaults came', () => {
    const application = draft();
    fillDefaults(application, { ApprovalId: '9', ApprovalName: '沈' });
    expect(application).toMatchObject({ ApprovalId: '7', TravelForm: { Organization: { Id: '1' } } });
  });
});

describe('a trip', () => {
  it.each<[Partial<TravelFormTripEntity>, string[]]>([
    [{ TripType: undefined }, []],
    [{}, ['Flight', 'Hotel']],
    [{ TripType: 'International' }, ['InternationalHotel']],
    [{ travelTools: ['Train'] }, ['Flight', 'Hotel', 'Train']],
  ])('%j offers %j', (fields, tools) => {
    const options = toolOptions(trip(fields), regionTypesOf(tmc), tmc.TravelApprovalContent);
    expect(options.map(({ value }) => value)).toEqual(tools);
  });

  it('keeps its first 15 destinations', () => {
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
  ])('of one day is searched on %s from %s to %s, its stay until %s', (today, start, end, checkOutDate) => {
    expect(searchDays(trip(), today)).toEqual({ start, end, stay: { checkInDate: start, checkOutDate } });
  });
});

describe('the form of a draft', () => {
  const SAVE = 'TmcApiTravelUrl-Home-Save';

  async function openDraft() {
    const { element, fixture } = render(AddApplyPage);
    await vi.waitFor(() => expect(element.querySelector('ion-footer ion-button')).toBeTruthy());
    const tap = (button: string) => element.querySelector(button)?.dispatchEvent(new Event('click'));
    const type = (value: string) =>
      element.querySelector('ion-input')?.dispatchEvent(new CustomEvent('ionInput', { detail: { value } }));
    return { element, fixture, tap, type };
  }

  beforeEach(() => {
    TestBed.overrideProvider(ActivatedRoute, { useValue: { queryParamMap: of(convertToParamMap({ id: '7' })) } });
    const form = { Id: '7', CustomerName: '远川', Trips: [trip()] };
    fakeApi({
      'TmcApiHomeUrl-Tmc-GetTmc': () => tmc,
      'TmcApiTravelUrl-Home-Detail': () => ({ StatusType: 4, TravelForm: form }),
    });
    logInAs();
  });

  it('cuts a long reason only when the last word, typed in pinyin, is finished', async () => {
    const { alerts } = fakeDialogs();
    const { element } = await openDraft();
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

  it.each([
    ['is told that they are lost', '星河', 1],
    ['is told nothing when there were none', '远川', 0],
  ])('whoever logs in again over his texts %s', async (_, text, count) => {
    const { toasts } = fakeDialogs();
    const { fixture, type } = await openDraft();
    type(text);
    TestBed.inject(IdentityService).removeIdentity();
    fixture.destroy();
    logInAs();
    await openDraft();
    expect(toasts).toHaveLength(count);
  });

  it.each([
    ['the page on which he saved', '/add-apply?id=7', '/business-list?doRefresh=true'],
    ['the list', '/business-list', '/business-list?doRefresh=true'],
    ['a booking', '/flight-book', '/flight-book'],
  ])('saved late leads from %s at most to the list', async (_, page, expected) => {
    fakeDialogs();
    const router = TestBed.inject(Router);
    await inApp(() => router.navigateByUrl('/add-apply?id=7'));
    const saved = later();
    const api = fakeApi({ [SAVE]: () => saved.promise });
    const { tap } = await openDraft();
    tap('ion-footer ion-button');
    await vi.waitFor(() => expect(api.sent(SAVE)).toHaveLength(1));
    await inApp(() => router.navigateByUrl(page));
    saved.resolve(true);
    await settle();
    await vi.waitFor(() => expect(router.url).toBe(expected));
  });
});
