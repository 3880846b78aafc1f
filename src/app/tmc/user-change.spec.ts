import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { CancelledError } from '@app/core/async/cancelled-error';
import { FlightService } from '@app/flight/flight.service';
import { HotelService } from '@app/hotel/hotel.service';
import { InternationalFlightService } from '@app/international-flight/international-flight.service';
import { InternationalHotelService } from '@app/international-hotel/international-hotel.service';
import { TrainService } from '@app/train/train.service';
import { fakeApi, later } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { DepartmentStore } from './components/department-picker/department-store';
import { MemberService } from './member.service';
import { StaffService } from './staff.service';
import { TmcService } from './tmc.service';

const tmc = () => TestBed.inject(TmcService);
const staff = () => TestBed.inject(StaffService);
const members = () => TestBed.inject(MemberService);
const logInAsAgent = (Id: string, TmcId: string) => logInAs(Id, { Numbers: { AgentId: '31', TmcId } });

const record = (Name: string) => ({ Name });
const list = (Name: string) => [{ Name }];
const hotelQuery = { CityCode: '3101', PageIndex: 0, PageSize: 20, SearchDate: '2026-05-01' };

const reads: [method: string, read: () => Promise<unknown>, answer: (owner: string) => unknown][] = [
  ['TmcApiHomeUrl-Tmc-GetTmc', () => tmc().getTmc(), record],
  ['TmcApiHomeUrl-Agent-Agent', () => tmc().getAgent(), (Name) => ({ Agent: { Name } })],
  ['TmcApiHomeUrl-Tmc-GetIdentityCompany', () => tmc().getCompanies(), list],
  ['TmcApiHomeUrl-Banner-List', () => tmc().getBanners(), list],
  [
    'TmcApiHotelUrl-Home-RecommendHotel',
    () => tmc().getRecommendHotel(hotelQuery),
    (Name) => ({ HotelDayPrices: list(Name) }),
  ],
  ['ApiMemberUrl-Member-Get', () => tmc().getMemberDetail(), record],
  ['HrApiUrl-Staff-Get', () => staff().getStaff(), record],
  ['TmcApiHomeUrl-Staff-Credentials', () => staff().getStaffCredentials('1'), list],
  ['TmcApiHomeUrl-Credentials-List', () => members().getCredentials('1'), (Name) => ({ Credentials: list(Name) })],
  ['TmcApiBookUrl-Home-GetOrganizations', () => TestBed.inject(DepartmentStore).getDepartments(), list],
];

describe.each([
  ['user', () => logInAsAgent('1005', '21')],
  ['company', () => logInAsAgent('1004', '22')],
])('a change of %s', (_, change) => {
  beforeEach(() => void logInAsAgent('1004', '21'));

  it.each(reads)('clears the cached response of %s', async (method, read, answer) => {
    fakeApi({ [method]: () => answer('former') });
    expect(JSON.stringify(await read())).toContain('former');
    change();
    expect(staff().staffCredentials).toEqual([]);
    fakeApi({ [method]: () => answer('next') });
    expect(JSON.stringify(await read())).toContain('next');
  });

  it.each(reads)('drops a late response of %s', async (method, read, answer) => {
    const late = later();
    const api = fakeApi({ [method]: () => late.promise });
    const stale = read().catch((reason) => reason);
    await vi.waitUntil(() => api.sent(method).length);
    change();
    fakeApi({ [method]: () => answer('next') });
    expect(JSON.stringify(await read())).toContain('next');

    late.resolve(answer('former'));
    expect(await stale).toBeInstanceOf(CancelledError);
    expect(JSON.stringify([await read(), staff().staffCredentials])).not.toContain('former');
  });

  it('removes the passengers of all products', () => {
    const entry = () => ({ passenger: {}, credential: {} });
    const [flight, abroad] = [TestBed.inject(FlightService), TestBed.inject(InternationalFlightService)];
    const others = [
      TestBed.inject(HotelService),
      TestBed.inject(InternationalHotelService),
      TestBed.inject(TrainService),
    ];
    const counts = () =>
      [flight.getPassengerBookInfos(), ...[abroad, ...others].map((one) => one.getBookInfos())].map(
        ({ length }) => length,
      );
    [flight, abroad].forEach((service) => service.addPassengerBookInfo(entry()));
    others.forEach((service) => service.addBookInfo(entry()));
    expect(counts()).toEqual([1, 1, 1, 1, 1]);
    change();
    expect(counts()).toEqual([0, 0, 0, 0, 0]);
  });

  it('clears the company name, an unfinished invitation and the travel application of the start link', async () => {
    tmc().setSelectedCompanySource('former');
    AppHelper.setQueryParamers('travelFormId', 'former');
    staff().setHrInvitationSource({ name: 'former' });
    change();
    expect(staff().getHrInvitation()).toEqual({});
    expect([await firstValueFrom(tmc().getSelectedCompanySource()), tmc().getTravelFormNumber()]).toEqual(['', '']);
  });

  it('cancels the validation of a document that waits for its rules', async () => {
    const rules = later();
    const { alerts } = fakeDialogs();
    fakeApi({ 'ApiHomeUrl-Home-GetValidateRule': () => rules.promise });
    const check = members().validateCredential({}, document.body);
    change();
    rules.resolve([{ Name: 'Surname', Message: '请填写姓' }]);
    await expect(check).rejects.toBeInstanceOf(CancelledError);
    expect(alerts).toEqual([]);
  });

  it('closes the notice about outdated prices', async () => {
    const popover = await tmc().showTimeoutPop();
    await popover.present();
    change();
    await expect.poll(() => popover.isConnected).toBe(false);
  });
});
