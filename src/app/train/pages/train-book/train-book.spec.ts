import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { AfterBooking } from '@app/booking/flow/after-booking';
import { isOrderOf } from '@app/booking/flow/own-order';
import { totalOf } from '@app/booking/form/prices';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { LogService } from '@app/core/log/log.service';
import { Overlays } from '@app/core/overlay/overlays';
import { MemberService } from '@app/tmc/member.service';
import { OrderBookDto } from '@app/tmc/models/booking.models';
import { TmcApprovalType, TmcEntity } from '@app/tmc/models/company.models';
import { StaffService } from '@app/tmc/staff.service';
import { TmcService } from '@app/tmc/tmc.service';
import { COMPANY_ACCOUNT, initialAnswer } from '@testing/booking';
import { envelope, fakeApi, later, networkFailure, refusal } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { render } from '@testing/render';
import { TrainPassengerDto } from '../../train-booking.models';
import { TrainPassengerBookInfo as Entry, TrainSeatType } from '../../train.models';
import { TrainService } from '../../train.service';
import { trainPassengersToBook } from './rules/requests';
import { TrainBookDfPage } from './train-book-df.page';
import { TrainBookBase } from './train-book.base';
import { TrainBookPage } from './train-book.page';

const INITIALIZE = 'TmcApiBookUrl-Train-Initialize';
const BOOK = 'TmcApiBookUrl-Train-Book';
const CHANGE = 'TmcApiBookUrl-Train-ExchangeBook';
const ACCOUNT = { Name: 'lin', Number: 'secret-word', IsIdentity: true };
const INSURANCES = [
  { Id: 17, Price: 10 },
  { Id: 18, Price: '20.2' },
];

const inChina = (hoursAhead: number) => new Date(Date.now() + (8 + hoursAhead) * 3_600_000).toISOString().slice(0, 19);

/** A passenger without a policy verdict. An agent's passengers may have none. */
const entry = (more: Entry = {}, hoursAhead = 30): Entry => ({
  id: 'a',
  passenger: { AccountId: '1' },
  credential: { Type: 1, Number: '110', HideNumber: '1*0', Surname: '林', Givenname: '远' },
  bookInfo: {
    trainEntity: { TrainCode: 'G1', StartTime: inChina(hoursAhead) },
    selectedSeat: { SeatType: TrainSeatType.SecondClassSeat, SalesPrice: '553.1', Price: 550 },
    trainPolicy: {},
  },
  ...more,
});

const changing = (more: Entry = {}) =>
  entry({
    exchangeInfo: {
      ticket: { Id: 't', TicketPrice: '500', Passenger: { Variables: '{"MessageLang":"en"}' } },
      order: { Id: 'o', Variables: '{"TravelPayType":"4"}' },
    },
    ...more,
  });

interface Setting {
  style?: Type<TrainBookBase>;
  traveller?: Entry;
  tmc?: TmcEntity;
  answer?: object;
  methods?: Parameters<typeof fakeApi>[0];
}

async function openPage({ style = TrainBookDfPage, traveller = entry(), tmc, answer, methods }: Setting = {}) {
  logInAs();
  vi.spyOn(TestBed.inject(StaffService), 'isSelfBookType').mockResolvedValue(true);
  const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
  const modal = vi.spyOn(TestBed.inject(Overlays), 'openModal').mockResolvedValue(false);
  const offers = { Insurances: { a: INSURANCES }, ServiceFees: { a: 5 }, AccountNumber12306: ACCOUNT };
  const api = fakeApi({
    [INITIALIZE]: () => ({ ...initialAnswer(tmc), ...offers, ...answer }),
    [BOOK]: () => ({ TradeNo: '7' }),
    [CHANGE]: () => ({ TradeNo: 'o' }),
    ...methods,
  });
  const dialogs = fakeDialogs();
  const service = TestBed.inject(TrainService);
  service.setBookInfoSource([traveller, { id: 'without a train' }]);
  service.setSearchTrainModelSource({ isExchange: !!traveller.exchangeInfo, toCity: { Code: 'SHH' } });
  const { component: page, element } = render(style);
  const form = await vi.waitUntil(() => page.flow.form);
  const sent = (method = BOOK) => api.sent<OrderBookDto<TrainPassengerDto>>(method);
  return { page, element, form, block: form.vmCombindInfos[0], sent, dialogs, navigate, modal, service };
}

describe('the train booking page', () => {
  it('books the chosen seat, and sends the current choices again after a refusal', async () => {
    const answers = [refusal('铁路系统繁忙'), { TradeNo: '7' }];
    const stations = () => ({ Trafficlines: [{ Code: 'SHH', CityCode: '3101' }] });
    const { page, block, sent, dialogs, navigate, service } = await openPage({
      methods: { [BOOK]: () => answers.shift(), 'ApiHomeUrl-Resource-TrainStation': stations },
    });
    await service.getStationsAsync();
    page.onSeatPicker('A', block);
    block.selectedInsuranceProductId = 18;
    block.otherOrganizationName = '项目组';
    expect(totalOf(page.bills)).toBe(573.3);
    await page.bookTrain();
    expect(block.train.BookSeatLocation).toBe('A');
    block.selectedInsuranceProductId = undefined;
    await page.bookTrain();

    expect(sent().map(({ Passengers }) => Passengers[0].Train)).toMatchObject([
      { BookSeatType: 10, BookSeatLocation: '1A', InsuranceProducts: [{ Id: 18 }] },
      { BookSeatType: 10, BookSeatLocation: '1A', InsuranceProducts: [] },
    ]);
    expect(sent()[1]).toMatchObject({
      IsOfficialBooked: true,
      AccountNumber: ACCOUNT,
      Passengers: [{ ClientId: '1', OrganizationName: '项目组' }],
    });
    expect([dialogs.alerts, service.getBookInfos()]).toEqual([['铁路系统繁忙'], []]);
    expect(navigate).toHaveBeenCalledWith(['checkout-success'], {
      queryParams: expect.objectContaining({ tabId: 2, payResult: true, cityCode: '3101' }),
      animationDirection: 'forward',
    });
  });

  it('shows the day, the price and the broken policy rules, and sends the data of the trip', async () => {
    const Rules = ['不可乘坐商务座', '须提前三天'];
    const { bookInfo } = entry();
    TestBed.inject(TmcService).setTravelFormNumber('T9');
    const { page, element, block, sent } = await openPage({
      traveller: entry({ bookInfo: { ...bookInfo, trainPolicy: { IsAllowBook: true, Rules } } }),
      tmc: { OutNumberNameArray: ['StaffNumber'] },
    });
    await expect.poll(() => element.textContent).toContain(Rules.join(';'));
    expect(element.querySelector('.day')?.textContent).toBe('01月13日  周三');
    expect(page.bills[0].lines).toMatchObject([{ text: '550元' }]);

    block.illegalReason = '陪同客户';
    block.otherCostCenterName = '差旅';
    page.addContacts = [{ accountId: '3', name: '周明漪', mobile: '137', notifyLanguage: 'cn' }];
    await page.bookTrain();
    expect(sent(INITIALIZE)).toMatchObject([{ TravelFormId: 'T9', Passengers: [{ Train: { BookSeatType: 10 } }] }]);
    expect(sent()).toMatchObject([
      {
        Linkmans: [{ Id: '3', Mobile: '137' }],
        Passengers: [
          {
            IllegalPolicy: Rules.join(','),
            IllegalReason: '陪同客户',
            CostCenterName: '差旅',
            OutNumbers: { StaffNumber: 'E1' },
          },
        ],
      },
    ]);
  });

  it('recognises the order of an unanswered booking by its train, day and traveller', async () => {
    const { page } = await openPage();
    const run = vi.spyOn(AfterBooking.prototype, 'run');
    await page.bookTrain();
    const orderOf = (TrainCode: string, hoursAhead: number, CredentialsNumber: string) => ({
      Id: '7',
      OrderTrainTickets: [{ Id: '1', OrderTrainTrips: [{ TrainCode, StartTime: inChina(hoursAhead) }] }],
      OrderPassengers: [{ CredentialsNumber }],
    });
    const orders = [
      orderOf('G1', 30, '110'),
      orderOf('G3', 30, '110'),
      orderOf('G1', 54, '110'),
      orderOf('G1', 30, '2'),
    ];
    expect(orders.filter((order) => isOrderOf(run.mock.calls[0][0], order))).toEqual(orders.slice(0, 1));
  });

  it.each([
    ['base', 18, false, 30, 18],
    ['base', 99, false, 30, 17],
    ['base', 18, true, 1.9, undefined],
    ['default', 18, false, 30, undefined],
    ['default', 18, true, 1.9, 18],
  ])(
    'selects a mandatory insurance: %s style, policy insurance %i, required by the company: %s, %d hours ahead',
    async (name, id, insists, hours, forced) => {
      const { block } = await openPage({
        style: name === 'base' ? TrainBookPage : TrainBookDfPage,
        traveller: entry({ passenger: { AccountId: '1', Policy: { TrainForceInsuranceId: String(id) } } }, hours),
        tmc: { TrainMandatoryBuyInsurance: insists },
      });
      expect(block.selectedInsuranceProductId).toBe(forced);
      expect(block.insuranceProducts.some(({ disabled }) => disabled)).toBe(!!forced);
    },
  );

  it.each([
    [TrainBookPage, 1],
    [TrainBookDfPage, undefined],
  ])('in the base style only, starts with a company pay type that is not offered (%#)', async (style, payType) => {
    const { form } = await openPage({ style, answer: { PayTypes: { 2: '个付' } } });
    expect(form.orderTravelPayType).toBe(payType);
  });

  it('reports only the first missing field, and does not book without a document', async () => {
    const { page, sent, dialogs } = await openPage({ traveller: entry({ credential: { Surname: '林' } }) });
    page.addContacts = [{ notifyLanguage: '' }];
    await page.bookTrain();
    page.addContacts = [];
    await page.bookTrain();
    expect([dialogs.alerts, sent()]).toEqual([['第1个联系人信息不能为空', '林 【】 证件号 信息不能为空'], []]);
  });

  it('asks for an approver if the company lets its travellers choose one for trains', async () => {
    const { page, sent, dialogs } = await openPage({ tmc: { TrainApprovalType: TmcApprovalType.Free } });
    await page.bookTrain();
    expect([dialogs.alerts, sent()]).toEqual([[expect.stringContaining('审批人')], []]);
  });

  it('keeps a typed name when the number of the document is corrected meanwhile', async () => {
    const permit = { Id: '3', Type: 6, Number: 'H1', Surname: 'LIN', Givenname: 'YUAN' };
    const traveller = entry({ passenger: { AccountId: '1001' }, credential: permit });
    const { block, element, form } = await openPage({
      style: TrainBookPage,
      traveller,
      methods: {
        'TmcApiBookUrl-Home-Credentials': () => ({ 1001: [{ ...permit, Number: 'H2' }] }),
        'TmcApiHomeUrl-Credentials-Modify': () => true,
      },
    });
    const inDocument = (what: string) =>
      vi.waitUntil(() => element.querySelector<HTMLElement>(`[credentialcompid] ${what}`));
    (await inDocument('header ion-button:last-child')).click();
    const givenName = await inDocument('app-text-row:last-child ion-input');
    givenName.dispatchEvent(new CustomEvent('ionInput', { detail: { value: 'ZHI YUAN\u200b ' } }));
    await TestBed.inject(MemberService).modifyCredentials({});
    await expect.poll(() => block.vmCredential.Number).toBe('H2');
    const Credentials = { Number: 'H2', Surname: 'LIN', Givenname: 'ZHI YUAN' };
    expect(trainPassengersToBook(form)).toMatchObject([{ Credentials }]);
  });

  describe('with the railway account', () => {
    it('books once when the second tap comes while the account is being verified', async () => {
      const { page, sent, modal } = await openPage({ answer: { AccountNumber12306: { Name: 'lin' } } });
      const binding = later();
      modal.mockReturnValue(binding.promise);
      const taps = [page.bookTrain(), page.bookTrain()];
      await vi.waitUntil(() => modal.mock.calls.length);
      taps.push(page.bookTrain());
      binding.resolve({ Name: 'new', Number: 'word' });
      await Promise.all(taps);
      expect(sent().map(({ AccountNumber }) => AccountNumber)).toEqual([
        { Name: 'new', Number: 'word', IsIdentity: true },
      ]);
    });

    it.each([
      ['"取消"', [true], 1],
      ['the back key', [undefined], 1],
      ['"重新验证12306"', [false, true], 2],
    ])('does not book without verification after %s', async (_, answers, times) => {
      const { page, sent, modal } = await openPage({ answer: { AccountNumber12306: { Name: 'lin' } } });
      vi.mocked(AppHelper.askYesOrNo).mockImplementation(async () => answers.shift());
      await page.bookTrain();
      expect([modal.mock.calls.length, sent(), page.flow.isSubmitDisabled]).toEqual([times, [], false]);
    });

    it('shows why the account could not be loaded', async () => {
      const { page, dialogs } = await openPage({
        answer: { AccountNumber12306: null },
        methods: { 'TmcApiBookUrl-Train-GetBindAccountNumber': () => refusal('账号服务繁忙') },
      });
      await page.bookTrain();
      expect(dialogs.alerts).toEqual(['账号服务繁忙']);
    });

    it('verifies by SMS when the railway demands it, and then books', async () => {
      const answers = [refusal('请重新核验', 'MessageCodeValidate'), { TradeNo: '7' }];
      const { page, sent, dialogs, modal } = await openPage({ methods: { [BOOK]: () => answers.shift() } });
      modal.mockResolvedValue(ACCOUNT);
      await page.bookTrain();
      expect([dialogs.alerts, sent().length]).toEqual([['请重新核验'], 2]);
      expect(modal.mock.calls).toMatchObject([[expect.anything(), { isNamePasswordValidateFail: true }]]);
    });

    it.each([
      [
        '13800001001-111/13800001002-222/',
        /^使用手机号13800001001,发送验证码111到.*\r\n使用手机号13800001002,发送验证码222到.*\)$/,
      ],
      ['乘车人未通过核验', /^乘车人未通过核验$/],
    ])('explains the mobile check "%s"', async (message, told) => {
      const { page, dialogs } = await openPage({ methods: { [BOOK]: () => refusal(message, 'TrainCheckPassenger') } });
      await page.bookTrain();
      expect(dialogs.alerts).toEqual([expect.stringMatching(told)]);
    });

    it('shows why no order was created', async () => {
      const answer = () => envelope({ Status: true, Message: '所选车次已无座', Data: { TradeNo: '0' } });
      const { page, dialogs } = await openPage({ methods: { [BOOK]: answer } });
      await page.bookTrain();
      expect(dialogs.alerts).toEqual([expect.stringContaining('所选车次已无座')]);
    });

    it.each([true, false])('does not log or show a password that the server returns (Status %s)', async (Status) => {
      const echo = (request: object) => envelope({ Status, Data: { ...request, TradeNo: '0' } });
      const { page } = await openPage({ methods: { [BOOK]: echo } });
      const log = vi.spyOn(TestBed.inject(LogService), 'addException').mockReturnValue();
      await page.bookTrain();
      expect(log).toHaveBeenCalledOnce();
      expect(JSON.stringify([log.mock.calls, vi.mocked(AppHelper.alert).mock.calls])).not.toContain(ACCOUNT.Number);
    });
  });

  describe('in a ticket change', () => {
    const tmc = {
      TrainExchangeOnlineFee: 2,
      TrainApprovalType: TmcApprovalType.Free,
      OutNumberNameArray: ['Project'],
      OutNumberRequiryNameArray: ['Project'],
    };

    it.each([TrainBookPage, TrainBookDfPage])('uses the pay type and language of the ticket (%#)', async (style) => {
      const { page, block, sent, modal } = await openPage({
        style,
        tmc,
        traveller: changing(),
        answer: { AccountNumber12306: null },
      });
      block.selectedInsuranceProductId = 17;
      expect(totalOf(page.bills)).toBe(55.1);
      await Promise.all([page.bookTrain(), page.bookTrain()]);

      const passenger = { MessageLang: 'en', TravelPayType: 4, Train: { InsuranceProducts: [{ Id: 17 }] } };
      expect(sent(CHANGE)).toMatchObject([{ TicketId: 't', IsOfficialBooked: false, Passengers: [passenger] }]);
      expect([sent(), modal.mock.calls]).toEqual([[], []]);
    });

    it.each([
      ['137', true],
      [undefined, false],
    ])('locks the mobile number "%s" of an outsider: %s', async (Mobile, isFixed) => {
      const traveller = changing({ passenger: { AccountId: COMPANY_ACCOUNT, Mobile, Email: 'a@b.example' } });
      const { page, form, sent } = await openPage({ style: TrainBookPage, traveller });
      expect(form.fixed).toMatchObject({ mobiles: isFixed, otherMobile: isFixed, payType: true });
      await page.bookTrain();
      const Passengers = [{ Mobile, Email: 'a@b.example' }];
      expect(sent(CHANGE)).toMatchObject(isFixed ? [{ Passengers }] : []);
    });

    it.each([
      ['uses the pay type of the order', { Id: 'o', TravelPayType: 2 }, 2],
      ['lets the user choose the pay type if neither the order nor the company sets one', undefined, undefined],
    ])('%s', async (_, order, payType) => {
      const traveller = changing({ exchangeInfo: { ticket: { Id: 't' }, order } });
      const { form } = await openPage({ traveller, tmc: { TrainPayType: undefined } });
      expect([form.orderTravelPayType, form.fixed?.payType]).toEqual([payType, !!payType]);
    });

    it.each([networkFailure, () => ({})])('warns of a change without a clear answer (%#)', async (answer) => {
      const { page, dialogs, navigate, service } = await openPage({
        traveller: changing(),
        methods: { [CHANGE]: answer },
      });
      await page.bookTrain();
      expect(dialogs.alerts).toEqual([expect.stringContaining('可能已经提交')]);
      expect([service.getBookInfos(), service.getSearchTrainModel().isExchange]).toEqual([[], false]);
      expect(navigate).toHaveBeenCalledWith(['order-list'], expect.objectContaining({ queryParams: { tabId: 2 } }));
    });
  });
});
