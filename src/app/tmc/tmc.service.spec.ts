import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { CancelledError } from '@app/core/async/cancelled-error';
import { AppConfig } from '@app/core/config/app-config';
import { IdentityService } from '@app/core/identity/identity.service';
import { StorageService } from '@app/core/storage/storage.service';
import { fakeApi, later, networkFailure, refusal } from '@testing/fake-api';
import { fakeShell, fakeUserAgent, logInAs } from '@testing/fakes';
import { settle } from '@testing/render';
import { TmcService } from './tmc.service';

const GET_TMC = 'TmcApiHomeUrl-Tmc-GetTmc';
const AGENT = 'TmcApiHomeUrl-Agent-Agent';
const AIRPORTS = 'ApiHomeUrl-Resource-Airport';
const COUNTRIES = 'TmcApiHomeUrl-Agent-Country';

const logInAsAgent = (TmcId: string) => logInAs('1004', { Numbers: { AgentId: '31', TmcId } });

describe('TmcService', () => {
  let service: TmcService;

  beforeEach(() => {
    logInAs();
    service = TestBed.inject(TmcService);
  });

  describe('company', () => {
    it.each([
      ['FLIGHT,Train', 'flight', true],
      ['Flight, Train', 'train', false],
      ['Flight', 'Flight', false],
      ['InternationalFlight', 'flight', false],
      ['Car', 'rentalCar', true],
      ['GP', 'flightGp', true],
      ['Flight,', 'bulletin', false],
    ])('with the products %s, the right to %s is %s', async (RegionTypeValue, kind, expected) => {
      fakeApi({ [GET_TMC]: () => ({ RegionTypeValue }) });
      expect(await service.hasBookRight(kind)).toBe(expected);
    });

    it.each([true, false])('allows international flights only with the build switch on: %s', async (isOn) => {
      vi.spyOn(AppConfig, 'mockProBuild', 'get').mockReturnValue(isOn);
      fakeApi({ [GET_TMC]: () => ({ RegionTypeValue: 'InternationalFlight' }) });
      expect(await service.hasBookRight('international-flight')).toBe(isOn);
    });

    it.each([
      ['hotel', 3, true],
      ['hotel', 33, false],
      ['international-hotel', 33, true],
      ['international-hotel', 3, false],
    ])('checks the right to %s in the products %i of the agency: %s', async (kind, RegionType, expected) => {
      fakeApi({
        [GET_TMC]: () => ({ RegionTypeValue: 'Hotel,InternationalHotel', RegionType: 34 }),
        [AGENT]: () => ({ Agent: { RegionType } }),
      });
      expect(await service.hasBookRight(kind)).toBe(expected);
    });

    it('fails instead of denying hotels if the agency cannot be loaded', async () => {
      fakeApi({ [GET_TMC]: () => ({ RegionTypeValue: 'Hotel', RegionType: 2 }), [AGENT]: networkFailure });
      await expect(service.hasBookRight('hotel')).rejects.toBeDefined();
    });

    it('sends no request for an agent who has not selected a company', async () => {
      const api = fakeApi();
      logInAsAgent('0');
      expect(await service.getTmc(true)).toBeUndefined();
      expect(api.sent(GET_TMC)).toEqual([]);
    });

    it('restores the company name of an agent after a restart', async () => {
      fakeApi({ [GET_TMC]: () => ({ Name: '栖川设计' }) });
      logInAsAgent('22');
      await service.getTmc();
      expect(await firstValueFrom(service.getSelectedCompanySource())).toBe('栖川设计');
    });

    it('drops a record that arrives after the agent has changed company', async () => {
      const first = later();
      fakeApi({ [GET_TMC]: () => first.promise });
      logInAsAgent('21');
      const stale = service.getTmc().catch((reason) => reason);
      await settle();

      logInAsAgent('22');
      fakeApi({ [GET_TMC]: () => ({ Id: '22' }) });
      await service.getTmc();
      first.resolve({ Id: '21' });

      expect(await stale).toBeInstanceOf(CancelledError);
      expect(await service.getTmc()).toEqual({ Id: '22' });
    });

    it.each([
      ['客户H5', 'Chrome', false],
      ['客户WechatH5', 'MicroMessenger', false],
      ['客户WechatMini', 'MicroMessenger miniProgram', false],
      ['客户DingtalkH5', 'DingTalk', false],
      ['代理ios', 'iPhone', true],
      ['代理android', 'Android', true],
    ])('returns the booking channel %s', async (channel, userAgent, isAgentInShell) => {
      fakeUserAgent(userAgent);
      if (isAgentInShell) {
        logInAsAgent('21');
        fakeShell();
      }
      expect(await service.getChannel()).toBe(channel);
    });

    it('prefers the selected travel application to that of the start link, which is kept at the login', () => {
      TestBed.inject(IdentityService).removeIdentity();
      AppHelper.setQueryParamers('travelFormId', 'from-link');
      logInAs('1002');
      expect(service.getTravelFormNumber()).toBe('from-link');
      service.setTravelFormNumber('T1');
      expect(service.getTravelFormNumber()).toBe('T1');
      logInAs('1003');
      expect(service.getTravelFormNumber()).toBe('');
    });
  });

  describe('reference data', () => {
    const stored = { LastUpdateTime: 100, Trafficlines: [{ Id: '1', Name: '旧名' }, { Id: '2' }] };

    it("merges the server's changes into the stored airports, once per start of the app", async () => {
      const storage = TestBed.inject(StorageService);
      await storage.set(AIRPORTS, stored);
      const api = fakeApi({ [AIRPORTS]: () => ({ Trafficlines: [{ Id: 1, Name: '新名' }] }) });
      const merged = [{ Id: '2' }, { Id: 1, Name: '新名' }];

      await service.getDomesticAirports();
      expect(await service.getDomesticAirports()).toEqual(merged);
      expect(api.sent(AIRPORTS)).toEqual([{ LastUpdateTime: 100 }]);
      expect(await storage.get(AIRPORTS)).toMatchObject({ Trafficlines: merged });
    });

    it('uses the stored airports without a network', async () => {
      await TestBed.inject(StorageService).set(AIRPORTS, stored);
      fakeApi({ [AIRPORTS]: networkFailure });
      expect(await service.getDomesticAirports()).toEqual(stored.Trafficlines);
    });

    it('requests the international airports again until they are loaded', async () => {
      const abroad = 'ApiHomeUrl-Resource-InternationalAirport';
      fakeApi({ [AIRPORTS]: () => ({ Trafficlines: [{ Id: '1' }] }), [abroad]: networkFailure });
      expect(await service.getAllLocalAirports()).toHaveLength(1);
      fakeApi({ [abroad]: () => ({ Trafficlines: [{ Id: '2' }] }) });
      expect(await service.getAllLocalAirports()).toHaveLength(2);
    });

    it('returns the first pinyin letter of each city', () => {
      const cities = ['上海', '安庆', '遵义', '重庆', '厦门', 'orlando', ''];
      expect(cities.map(service.getFirstLetter)).toEqual(['S', 'A', 'Z', 'C', 'X', 'O', '']);
    });

    it('requests the countries again after a failure, but not after a success', async () => {
      fakeApi({ [COUNTRIES]: networkFailure });
      expect(await service.getCountries()).toEqual([]);

      const Countries = [
        { Code: 'US', Sequence: '10' },
        { Code: 'CN', Sequence: '9' },
      ];
      const api = fakeApi({ [COUNTRIES]: () => ({ Countries }) });
      await service.getCountries();
      expect((await service.getCountries()).map(({ Code }) => Code)).toEqual(['CN', 'US']);
      expect(api.sent(COUNTRIES)).toHaveLength(2);
    });

    it('caches recommended hotels by page and date', async () => {
      const method = 'TmcApiHotelUrl-Home-RecommendHotel';
      const api = fakeApi({ [method]: () => ({ HotelDayPrices: [{ Id: '1' }] }) });
      const query = { CityCode: '3101', PageIndex: 0, PageSize: 20, SearchDate: '2026-05-01' };
      const queries = [query, { ...query, PageIndex: 1 }, { ...query, SearchDate: '2026-05-02' }];
      for (const asked of [...queries, query]) await service.getRecommendHotel(asked);
      expect(api.sent(method)).toEqual(queries);
    });
  });

  describe('booking support', () => {
    it('returns the first travel numbers of each passenger, or the error message', async () => {
      fakeApi({
        'TmcApiBookUrl-Home-GetTravelUrl': ({ staffNumber, name }: Record<string, string>) =>
          staffNumber === 'B' ? refusal('员工不存在') : { key: staffNumber, value: { Data: [{ TravelNumber: name }] } },
      });
      const queries = [{ staffNumber: 'A', name: 'first' }, { staffNumber: 'B' }, { staffNumber: 'A', name: 'second' }];
      expect(await service.getTravelUrls(queries, 'Flight')).toEqual({
        A: { Data: [{ TravelNumber: 'first' }] },
        B: { Message: '员工不存在' },
      });
    });

    it('shows the notice about outdated prices until the user confirms it', async () => {
      const popover = await service.showTimeoutPop();
      await popover.present();
      await vi.waitFor(() => expect(popover.textContent).toContain('请重新查询'));
      const closed = popover.onDidDismiss();
      popover.querySelector('ion-button')?.click();
      await closed;
    });
  });
});
