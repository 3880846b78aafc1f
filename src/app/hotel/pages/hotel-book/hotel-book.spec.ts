/*
 * Opens the hotel booking pages with chosen rooms against a fake server, and checks what a submit
 * sends, reports and leaves behind. The helper openPage prepares the login, the dialogs, the
 * server's answers and the guests before it renders the page, because the page starts to load once
 * it is rendered. A test then changes the blocks it gets back, submits them through book or
 * page.flow.submit, and compares the recorded request and the alerts. Tests of a night or an
 * arrival time that passes set the clock before the page opens and then move it by hand.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { AfterBooking } from '@app/booking/flow/after-booking';
import { isOrderOf } from '@app/booking/flow/own-order';
import { totalOf } from '@app/booking/form/prices';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { AppConfig } from '@app/core/config/app-config';
import { Overlays } from '@app/core/overlay/overlays';
import { TimeSpanComponent } from '@app/shared/calendar/time-span/time-span.component';
import { OrderEntity } from '@app/order/models/order.models';
import { TmcApprovalType, TmcEntity } from '@app/tmc/models/company.models';
import { StaffService } from '@app/tmc/staff.service';
import { TmcService } from '@app/tmc/tmc.service';
import { initialAnswer } from '@testing/booking';
import { fakeApi } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { runInZone, render, settle } from '@testing/render';
import { roomBookingTexts } from '../../booking/room-booking.texts';
import { arrivalTimes } from '../../booking/room-terms';
import { GuaranteeCardComponent } from '../../components/guarantee-card/guarantee-card.component';
import { HotelPassengerBookInfo, RoomPlanEntity } from '../../hotel.models';
import { HotelService } from '../../hotel.service';
import { BookDfPage } from './hotel-book-df.page';
import { HotelBookBase } from './hotel-book.base';
import { BookEnPage, BookPage } from './hotel-book.page';

const INITIALIZE = 'TmcApiBookUrl-Hotel-Initialize';
const BOOK = 'TmcApiBookUrl-Hotel-Book';
/**
 * The guarantee window in openPage runs from 20:00 to 02:00, so 18:00 needs no credit card, while
 * LATE falls exactly on the start of the window, which counts as inside it.
 */
const EARLY = '2030-03-01 18:00';
const LATE = '2030-03-01 20:00';
/**
 * The text of the rule, not its key, is what a request carries as IllegalPolicy.
 */
const OVER = { Rules: { key: '房价超标' } };
/**
 * Variables is JSON text here, as in a server record. The page has to parse it to learn of the
 * share of 80, and to write it again with the guest's own choice.
 */
const SHARED = { ...OVER, Variables: '{"IsSelfPayAmount":true,"SelfPayAmount":80}' };

/**
 * Builds a chosen room for three nights, 1 to 4 March. The account number also becomes the given
 * name and the end of the entry id, and "entry 1" and "entry 2" are the keys under which openPage
 * files fees and the guarantee window. The plan is spread last, so a test can replace any default
 * of the room plan. TotalAmount is text on purpose of the sums: a total has to convert it before
 * adding.
 */
function guest(AccountId: string, plan: RoomPlanEntity = {}): HotelPassengerBookInfo {
  // The plan below refers to this room by Id alone, so the name in a booking request has to come
  // from this object.
  const hotelRoom = { Id: '11', Name: '大床房' };
  const stay = { BeginDate: '2030-03-01T00:00:00', EndDate: '2030-03-04T00:00:00' };
  return {
    id: `entry ${AccountId}`,
    passenger: { AccountId },
    credential: { Type: 1, Number: '110123', HideNumber: '11**23', Surname: '客', Givenname: AccountId },
    bookInfo: {
      id: 'room',
      hotelEntity: { Id: '7', Name: '云栖', CityCode: '1101', Rooms: [hotelRoom] },
      hotelRoom,
      roomPlan: { ...stay, TotalAmount: '900.3', PaymentType: 1, Room: { Id: '11' }, ...plan },
    },
  };
}

interface Scene {
  /**
   * The default is BookDfPage.
   */
  Page?: Type<HotelBookBase>;
  guests?: HotelPassengerBookInfo[];
  /**
   * Company settings that are laid over the defaults in openPage.
   */
  tmc?: TmcEntity;
  /**
   * Fields that replace those of the default initial answer; null stands for an empty response.
   */
  answer?: object | null;
  isSelf?: boolean;
  isAgent?: boolean;
}

/**
 * Resolves once the page has either a form or a failure, so tests of both outcomes can share it. A
 * test that needs other behaviour from a spy has to change it after this call, since the defaults
 * are set here.
 */
async function openPage(scene: Scene = {}) {
  // A default applies only to undefined, so an answer of null survives this line and reaches the
  // fake server, while a scene without an answer gets an empty object.
  const { Page = BookDfPage, guests = [guest('1')], tmc, answer = {}, isSelf = false, isAgent = false } = scene;
  logInAs('1');
  vi.spyOn(TestBed.inject(TmcService), 'isAgent', 'get').mockReturnValue(isAgent);
  vi.spyOn(TestBed.inject(StaffService), 'isSelfBookType').mockResolvedValue(isSelf);
  vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
  // By default the notice before a booking is accepted at once.
  vi.spyOn(TestBed.inject(Overlays), 'openPopover').mockResolvedValue('checked');
  // The spread keeps keys whose value is undefined, so { HotelOrderPayType: undefined } really
  // removes that setting instead of falling back to the default.
  const settings = { HotelPayType: 1, HotelOrderPayType: 'Company,Person', IsShowServiceFee: true, ...tmc };
  // The window names only the first guest, so a second guest never needs a card, however late he
  // arrives.
  const window = { PassengerClientId: 'entry 1', GuaranteeStartTime: LATE, GuaranteeEndTime: '2030-03-02T02:00:00' };
  const api = fakeApi({
    // A null answer passes straight through the && as the whole response. Otherwise the fields of
    // answer come last and replace whole values: { ServiceFees: {} } drops both fees rather than
    // merging with them.
    [INITIALIZE]: () =>
      answer && {
        ...initialAnswer(settings),
        ServiceFees: { 'entry 1': '10.1', 'entry 2': 0.2 },
        RoomPlans: [window],
        ...answer,
      },
    [BOOK]: () => ({ TradeNo: '7' }),
    'TmcApiBookUrl-Home-Credentials': () => ({ 1: [{ Type: 2, Number: 'E1' }] }),
  });
  const { alerts } = fakeDialogs();
  const service = TestBed.inject(HotelService);
  // The page takes its guests from the service, so they must be stored before it is rendered.
  service.setBookInfos(guests);
  const { component: page, element } = render(Page);
  // Waiting for the form alone would time out in the test of an empty response, where only failure
  // is set.
  await vi.waitFor(() => expect(page.flow.form ?? page.flow.failure).toBeTruthy());
  // These are the form's own blocks, so a change that a test makes to them shows up in the
  // request. After a failed load the list is empty.
  const blocks = page.flow.form?.vmCombindInfos ?? [];

  // Gives each block the same arrival, replacing one chosen before, then submits. The result is
  // the first booking request sent so far, or undefined if a check stopped the submit.
  async function book(arrival = EARLY) {
    blocks.forEach((block) => page.onArrivalHotel(arrival, block));
    await page.flow.submit();
    return api.sent(BOOK).at(0) as { Passengers: Record<string, unknown>[] } | undefined;
  }
  return { page, element, api, blocks, book, alerts, service };
}

describe('a hotel booking request', () => {
  it('contains the room, hotel and arrival but no ClientId, and clears the chosen rooms', async () => {
    // Has to be set before the page opens, because the id is already part of the initialize
    // request.
    AppHelper.setQueryParamers('travelFormId', 'T1');
    const { api, book, blocks, service } = await openPage();
    expect(api.sent(INITIALIZE)).toMatchObject([{ TravelFormId: 'T1' }]);
    // No flag for free text is set here, yet the typed names are expected in the request, the
    // organization with an empty code. In defaultStyle, preset turns both flags on.
    Object.assign(blocks[0], { otherOrganizationName: '筹备组', otherCostCenterName: '展会' });
    blocks[0].roomPlan.Remark = '双床';
    const [passenger] = (await book())?.Passengers ?? [];
    // toMatchObject ignores fields that are not listed, so the ones that must be absent are
    // checked separately below. The name of the room and its hotel are not in the chosen plan and
    // have to be merged in.
    expect(passenger).toMatchObject({
      CheckinTime: EARLY,
      OrderHotelType: 1,
      OrganizationName: '筹备组',
      OrganizationCode: '',
      CostCenterName: '展会',
      RoomPlan: {
        Remark: '双床',
        Room: { Id: '11', Name: '大床房', Hotel: { Id: '7', Name: '云栖', CityCode: '1101' } },
      },
    });
    // OrderCard is missing because 18:00 lies before the guarantee window. The empty list shows
    // that a successful booking clears the chosen rooms.
    expect([passenger['ClientId'], passenger['OrderCard'], service.getBookInfos()]).toEqual([undefined, undefined, []]);
  });

  // The default page gives 随心住 both for a plan without broken rules and for one that the guest
  // pays in part, where the base page leaves the reason empty. A plan that only breaks a rule is
  // still booked here, with an empty reason.
  it.each([
    ['within policy', BookDfPage, { Rules: {} }, { IllegalReason: '随心住', IllegalPolicy: '' }],
    ['within policy, on the base page', BookPage, { Rules: {} }, { IllegalReason: '' }],
    [
      'partly paid by the guest',
      BookDfPage,
      { ...SHARED, isFreeBookRoom: true },
      { IllegalReason: '随心住', IllegalPolicy: '房价超标' },
    ],
    ['over policy, where no reason is needed', BookDfPage, OVER, { IllegalReason: '' }],
  ])('contains the reason for a plan %s', async (_, Page, plan, expected) => {
    const { book } = await openPage({ Page, guests: [guest('1', plan)] });
    expect((await book())?.Passengers).toMatchObject([expected]);
  });

  it.each([
    [true, 80],
    [false, undefined],
  ])(
    'charges the guest his share only if he has chosen it (%s), without changing the chosen plan',
    async (isFreeBookRoom, share) => {
      const entry = guest('1', { ...SHARED, isFreeBookRoom });
      const { book, element } = await openPage({ guests: [entry] });
      // If the footer were missing, the left side would be undefined, which equals neither true
      // nor false, so both rows would fail.
      expect(element.querySelector('app-book-footer')?.textContent.includes('个人支付￥80')).toBe(isFreeBookRoom);
      const request = await book();
      // Compared as text, so the order of the keys counts. If the guest declines, only the flag
      // turns false; the amount of 80 stays in Variables but is absent from the top level of the
      // request.
      const Variables = JSON.stringify({ IsSelfPayAmount: isFreeBookRoom, SelfPayAmount: 80 });
      expect(request).toMatchObject({ Passengers: [{ RoomPlan: { Variables } }] });
      expect(Object(request).SelfPayAmount).toBe(share);
      // The flag in the chosen plan stays true even in the row that sends false, so the request
      // must be built from a copy. Otherwise a second attempt would start from a changed plan.
      expect(entry.bookInfo?.roomPlan).toMatchObject({ ...SHARED, VariablesJsonObj: { IsSelfPayAmount: true } });
    },
  );

  it('leaves out guests without a room, and includes the contacts of the others', async () => {
    // An entry without bookInfo is a guest who is still on the list but has no room.
    const refused = { ...guest('3'), bookInfo: undefined };
    const { book, blocks } = await openPage({ guests: [guest('1'), guest('2'), refused] });
    const contact = { mobile: '139', email: 'c@d.example', notifyLanguage: 'cn' } as const;
    blocks.forEach((block, at) => (block.addContacts = [{ ...contact, accountId: `c${at}`, name: '周' }]));
    const request = await book();
    expect(request?.Passengers.map(({ Credentials }) => Object(Credentials).Givenname)).toEqual(['1', '2']);
    // Arrays in toMatchObject must have the same length, so a third contact would fail the test.
    expect(request).toMatchObject({ Linkmans: [{ Id: 'c0', Mobile: '139', Email: 'c@d.example' }, { Id: 'c1' }] });
  });

  it('is matched after a lost response only to an order with the same hotel, nights and guest', async () => {
    const { book } = await openPage();
    // The spy still runs the real method; it only records the booking that submit hands over,
    // which is then compared with orders by isOrderOf.
    const run = vi.spyOn(AfterBooking.prototype, 'run');
    await book();
    const [booking] = run.mock.calls[0];
    // The order has hours of 14:00 and 12:00 where the chosen plan has midnight, so a match must
    // depend on the days alone.
    const stay = { Id: '1', HotelName: '云栖', BeginDate: '2030-03-01T14:00:00', EndDate: '2030-03-04T12:00:00' };
    const orderOf = (change: Partial<typeof stay>, CredentialsNumber = '110123') =>
      ({ OrderHotels: [{ ...stay, ...change }], OrderPassengers: [{ CredentialsNumber }] }) as OrderEntity;
    expect(isOrderOf(booking, orderOf({}))).toBe(true);
    // Each of these orders differs from the matching one in a single respect: document, hotel,
    // first day or last day. An order that matched by mistake would appear in the failure message.
    const others = [
      orderOf({}, '110999'),
      orderOf({ HotelName: '江畔' }),
      orderOf({ BeginDate: '2030-02-28T14:00:00' }),
      orderOf({ EndDate: '2030-03-05T12:00:00' }),
    ];
    expect(others.filter((order) => isOrderOf(booking, order))).toEqual([]);
  });

  // An empty credential counts as none chosen, so the saved document E1 of account 1, the one
  // logged in, takes its place. A chosen document is kept even though a saved one exists.
  it.each([
    ['with his saved document if he has chosen none', {}, 'E1'],
    ['with the document that he has chosen', { Type: 1, Number: '110123' }, '110123'],
  ])('books a self-booker %s', async (_, credential, Number) => {
    const { book } = await openPage({ guests: [{ ...guest('1'), credential }], isSelf: true });
    expect((await book())?.Passengers).toMatchObject([{ Credentials: { Number, Account: { Id: '1' } } }]);
  });
});

describe('a hotel booking form left open overnight', () => {
  // Stands for the return of the app to the foreground, at which the page looks at the clock
  // again.
  const wake = () => document.dispatchEvent(new Event('visibilitychange'));

  // The third column is the time to which the clock jumps. With look, the page notices it through
  // the event; without it, the jump happens while the notice is open. The last column is the
  // expected alert, and undefined means that the booking goes through.
  it.each([
    ['the app resumes at 05:59', BookDfPage, '05:59', wake, undefined],
    ['the app resumes at 06:00', BookDfPage, '06:00', wake, roomBookingTexts.chinese.nightOver],
    ['the night ends while the notice is open', BookEnPage, '06:00', undefined, roomBookingTexts.english.nightOver],
  ])('books a room only until the night ends at 06:00: %s', async (_, Page, time, look, word) => {
    // Only Date is faked. Real timers keep running, so the waits below and the animations of the
    // dialogs still finish. The fixed offset makes the test independent of the time zone of the
    // machine.
    vi.useFakeTimers({ toFake: ['Date'], now: new Date('2030-03-01T17:00+08:00') });
    const { book, alerts, service } = await openPage({ Page });
    const leave = vi.spyOn(TestBed.inject(NavController), 'navigateBack').mockResolvedValue(true);
    // An open dialog, to prove that leaving the page closes what lies above it.
    const dialog = TestBed.inject(Overlays).openModal(TimeSpanComponent);
    await vi.waitUntil(() => document.querySelector('ion-modal.show-modal'));
    const sleep = async () => void vi.setSystemTime(new Date(`2030-03-02T${time}+08:00`));
    // The clock must move before the event, or the page would check the old time. In the other
    // case the notice is accepted only after the night has ended, so the check before the notice
    // cannot be enough.
    if (look) await sleep().then(look).then(settle);
    else vi.mocked(TestBed.inject(Overlays).openPopover).mockImplementation(() => sleep().then(() => 'checked'));
    // After an alert on resuming there is nothing left to submit, so book is skipped. The arrival
    // of 06:00 is still ahead at 05:59 and lies after the guarantee window, so neither a passed
    // time nor a missing card can stop the first row.
    const isSent = !(word && look) && !!(await book('2030-03-02 06:00'));
    expect([isSent, alerts.at(0)]).toEqual([!word, word]);
    if (!word) return;
    // The dialog was closed without a result.
    expect(await dialog).toBeUndefined();
    // The guest stays on the list and only his room is removed, so another can be chosen for him.
    await vi.waitFor(() => expect(service.getBookInfos()).toMatchObject([{ bookInfo: undefined }]));
    expect(leave).toHaveBeenCalledExactlyOnceWith(['/hotel-detail'], { queryParams: { hotelId: '7' } });
  });

  it('does not ask for the arrival time of a past night', async () => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date('2030-03-01T17:00+08:00') });
    const { page, blocks, alerts } = await openPage();
    vi.spyOn(TestBed.inject(NavController), 'navigateBack').mockResolvedValue(true);
    page.onArrivalHotel(EARLY, blocks[0]);
    // No event follows this jump, so the submit itself has to notice that the night is over. The
    // arrival of 18:00 has passed as well, but the single alert must be about the night.
    vi.setSystemTime(new Date('2030-03-02T06:00+08:00'));
    await page.flow.submit();
    expect(alerts).toEqual([roomBookingTexts.chinese.nightOver]);
  });
});

describe('an arrival time that passes', () => {
  // The clock goes from 17:50 to 19:10, so 18:00 passes while 20:00 is still ahead. The flag tells
  // whether that happens before the submit or while its notice is open.
  it.each([
    ['while the form is open', true],
    ['while the notice is open', false],
  ])('%s must be picked again, and a late one needs a credit card', async (_, isBefore) => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date('2030-03-01T17:50+08:00') });
    const { page, blocks, book, api, alerts } = await openPage();
    const wait = () => vi.setSystemTime(new Date('2030-03-01T19:10+08:00'));
    page.onArrivalHotel(EARLY, blocks[0]);
    if (isBefore) wait();
    else vi.mocked(TestBed.inject(Overlays).openPopover).mockImplementationOnce(async () => (wait(), 'checked'));
    await page.flow.submit();
    // The passed time is cleared and nothing is sent, so the guest has to choose anew.
    expect([blocks[0].arrivalHotelTime, api.sent(BOOK)]).toEqual([undefined, []]);
    // 20:00 is a valid new choice but opens the guarantee window, and no card has been entered.
    // That gives the second alert.
    expect(await book(LATE)).toBeUndefined();
    expect(alerts).toEqual([expect.stringContaining('请选择到店信息'), expect.stringContaining('信用卡')]);
  });
});

describe('the checks of a hotel booking', () => {
  // The first guest has an arrival and a plan that breaks a rule; the second has no arrival. The
  // only alert names the second, so arrivals are checked for the whole list first. The base page
  // shows the full document number here, where the default page shows the masked one.
  it('require the arrival time of every guest first', async () => {
    const { page, blocks, alerts } = await openPage({ Page: BookPage, guests: [guest('1', OVER), guest('2')] });
    page.onArrivalHotel(EARLY, blocks[0]);
    await page.flow.submit();
    expect(alerts).toEqual(['客2 【110123】 请选择到店信息 信息不能为空']);
  });

  it('report the missing email of a contact before the missing mobile number', async () => {
    const { book, blocks, alerts } = await openPage();
    // Both email and mobile are missing, so the single alert shows which check comes first.
    blocks[0].addContacts = [{ accountId: '5', name: '周', notifyLanguage: 'cn' }];
    expect(await book()).toBeUndefined();
    expect(alerts).toEqual([expect.stringMatching(/^客1 【11\*\*23】 联系人.*信息Email不能为空/)]);
  });

  // The same value is given to two settings. Only HotelApprovalType demands an approver for this
  // booking; the international setting has no effect on it.
  it.each([
    [{ HotelApprovalType: TmcApprovalType.Free }, false],
    [{ InternationalHotelApprovalType: TmcApprovalType.Free }, true],
  ])('with the settings %j allow a booking without an approver: %s', async (tmc, isBooked) => {
    const { book } = await openPage({ tmc });
    expect(!!(await book())).toBe(isBooked);
  });

  it('do not allow a booking until the notice is accepted', async () => {
    const { book } = await openPage();
    // Replaces the accepted notice of openPage, so it must come after that call. Undefined is the
    // result of a notice closed without consent.
    vi.mocked(TestBed.inject(Overlays).openPopover).mockResolvedValue(undefined);
    expect(await book()).toBeUndefined();
  });

  it('require a credit card only for a late arrival in a room that needs one', async () => {
    const { page, blocks, element } = await openPage({ guests: [guest('1'), guest('2')] });
    // Both guests arrive late, but only the first has a guarantee window, so one card form
    // appears. It goes away again when his arrival moves to 18:00.
    runInZone(() => blocks.forEach((block) => page.onArrivalHotel(LATE, block)));
    await vi.waitFor(() => expect(element.querySelectorAll('[cardnumberid]')).toHaveLength(1));
    expect(element.querySelector('[cardnumberid]')?.getAttribute('cardnumberid')).toBe(blocks[0].id);
    runInZone(() => page.onArrivalHotel(EARLY, blocks[0]));
    await vi.waitFor(() => expect(element.querySelectorAll('[cardnumberid]')).toHaveLength(0));
  });

  // Complete card data, without the holder's document or a mobile number, so that each row below
  // can take away one thing or meet the next missing one.
  const card = {
    creditCardType: 'VI',
    creditCardNumber: '4111',
    creditCardCvv: '123',
    expirationYear: '2031',
    expirationMonth: '2',
  };

  // A number of blanks counts as missing. With the card itself complete, the default page asks for
  // the mobile number for BookType 2, while the base page asks for the type of the holder's
  // document, which defaultStyle fills in beforehand and baseStyle does not.
  it.each([
    [BookDfPage, 2, {}, '请输入信用卡预留手机号'],
    [BookDfPage, 1, { creditCardNumber: ' ' }, '信用卡号必填'],
    [BookPage, 2, { expirationMonth: '' }, '有效期必填'],
    [BookPage, 2, {}, '持卡人证件类型必填'],
  ])('require complete card details for a late arrival (%#)', async (Page, BookType, gap, label) => {
    const { book, blocks, alerts } = await openPage({ Page, guests: [guest('1', { BookType })] });
    // The gap comes last so that it overwrites the complete value.
    Object.assign(blocks[0].creditCardInfo, card, gap);
    expect([await book(LATE), alerts]).toEqual([undefined, [expect.stringContaining(label)]]);
  });

  // Both ends of the window belong to it: 20:00 and 02:00 send the card, while 19:30 and 02:30 do
  // not, although the details are filled in each time.
  it.each([
    ['2030-03-01 19:30', false],
    [LATE, true],
    ['2030-03-02 02:00', true],
    ['2030-03-02 02:30', false],
  ])('send the card details for the arrival %s: %s', async (arrival, isSent) => {
    const { book, blocks } = await openPage();
    Object.assign(blocks[0].creditCardInfo, card);
    blocks[0].creditCardPersionInfo.credentialNumber = '110';
    // If the booking were refused, there would be no passenger to unpack and this line would
    // throw, so a refusal cannot pass for a card that was left out.
    const [{ OrderCard }] = (await book(arrival))?.Passengers ?? [];
    // The card number travels on its own, and the rest as JSON text whose order of keys is
    // compared too. The document type is not set by this test; it comes from the page.
    const Variables =
      '{"CredentialsName":"","CredentialsNumber":"110","CredentialsType":"1","Year":"2031","Month":"2","Cvv":"123","VendorCode":"VI","CardCredentialsMobile":""}';
    expect(OrderCard).toEqual(isSent ? { Number: '4111', Description: '', Variables } : undefined);
  });
});

describe('the price of a hotel booking', () => {
  // The full sum is 900.3 + 90.1 for the rooms and 10.1 + 0.2 for the fees, 1000.7. Without the
  // first room, 90.1 + 10.3 = 100.4 remains; without the fees, 990.4. A self-booker pays half of
  // the fees, 5.15, which gives 995.55. The totals are compared with toBe, so a rounding error of
  // floating-point addition would fail.
  it.each([
    ['adds rooms and fees exactly', {}, {}, 1000.7],
    ['leaves out the room that is paid at the hotel', { PaymentType: 2 }, {}, 100.4],
    ['leaves out the fees that the company hides', {}, { IsShowServiceFee: false }, 990.4],
    ['includes hidden fees if the guest pays them himself', {}, { IsShowServiceFee: false, HotelPayType: 2 }, 1000.7],
    ['shares one fee between the two rooms of a self-booker', {}, {}, 995.55, true],
  ])('%s', async (_, plan, tmc, total, isSelf?: boolean) => {
    const { page } = await openPage({ guests: [guest('1', plan), guest('2', { TotalAmount: 90.1 })], tmc, isSelf });
    expect(totalOf(page.bills)).toBe(total);
  });

  it('lists the price of each night', async () => {
    // The three prices add up to the 900.3 of the plan, which the first line shows as the total.
    // The index gives the dates 1 to 3 March.
    const RoomPlanPrices = [300, 290.1, 310.2].map((Price, at) => ({ Date: `2030-03-0${at + 1}T00:00:00`, Price }));
    const { page } = await openPage({ guests: [guest('1', { RoomPlanPrices })] });
    // The heading and the three nights; further lines of the bill are left out of the comparison.
    const lines = page.bills[0].lines.slice(0, 4).map(({ label, text }) => `${label} ${text}`);
    expect(lines).toEqual(['3晚,共 ￥900.3', '2030-03-01 1×￥300', '2030-03-02 1×￥290.1', '2030-03-03 1×￥310.2']);
  });

  const atHotel = { PaymentType: 2 };

  // The columns are the plan, the company's settings, the response, the expected labels, the
  // preset type and whether an agent books. The preset follows HotelPayType even if that type is
  // not offered, as with 3, but is undefined without PayTypes. When the guest pays a share, it is
  // 1 despite a HotelPayType of 2. For a room paid at the hotel, HotelPayType 2 splits the choice
  // by who pays the service fee, unless there is no fee.
  it.each([
    [{}, {}, {}, ['公付', '个付'], 1],
    [{ PaymentType: 4 }, {}, {}, ['公付', '个付'], 1],
    [{}, { HotelPayType: 3 }, {}, ['公付', '个付'], 3],
    [{}, { HotelOrderPayType: undefined }, {}, [], 1],
    [{}, {}, { PayTypes: undefined }, [], undefined],
    [{ ...SHARED, isFreeBookRoom: true }, { HotelPayType: 2 }, {}, ['公付', '实时扣款'], 1],
    [atHotel, {}, {}, ['前台现付'], 1],
    [atHotel, {}, { PayTypes: undefined }, ['前台现付'], undefined],
    [atHotel, { IsShowServiceFee: false }, {}, [], 1, true],
    [atHotel, { IsShowServiceFee: false }, { PayTypes: undefined }, ['前台现付'], undefined, true],
    [atHotel, { HotelPayType: 2 }, { ServiceFees: {} }, ['前台现付'], 2],
    [atHotel, { HotelPayType: 2 }, {}, ['前台现付（服务费 公付）', '前台现付（服务费 个付）'], 2],
  ])(
    'for the plan %j, the company %j and the response %j offers the payment types %j',
    async (plan, tmc, answer, labels, preset, isAgent?: boolean) => {
      const { form } = (await openPage({ guests: [guest('1', plan)], tmc, answer, isAgent })).page.flow;
      expect([form?.orderTravelPayTypes.map(({ label }) => label), form?.orderTravelPayType]).toEqual([labels, preset]);
    },
  );
});

describe('the hotel booking page', () => {
  it('shows an error after an empty response, and loads again on a tap', async () => {
    const { page, element, api, alerts } = await openPage({ answer: null });
    expect(page.flow.failure).toBe('初始化失败');
    // The button appears only after the view has been updated, so the test waits for it before the
    // tap.
    (await vi.waitUntil(() => element.querySelector<HTMLElement>('app-load-failure ion-button'))).click();
    await expect.poll(() => api.sent(INITIALIZE)).toHaveLength(2);
    // The failure is shown in the page itself, not in an alert as well.
    expect(alerts).toEqual([]);
  });

  it('shows sample data in a test build without a room, but does not book it', async () => {
    // Must be set before the page opens, as the page decides while loading whether to use the
    // sample.
    vi.spyOn(AppConfig, 'mockProBuild', 'get').mockReturnValue(true);
    const { blocks, book } = await openPage({ guests: [] });
    expect([blocks[0].vmCredential.Name, await book()]).toEqual(['示例旅客', undefined]);
  });

  // Times come every half hour from 12:00 until 06:00 on the next day, and must lie after the
  // present: 18 hours give 36 steps and 37 times. At 23:30 the times from 00:00 to 06:00 are left,
  // 13 in all, and at 06:00 none.
  it.each([
    ['2030-02-28T11:00:00+08:00', 37, '2030-02-28 12:00'],
    ['2030-02-28T23:30:00+08:00', 13, '2030-03-01 00:00'],
    ['2030-03-01T06:00:00+08:00', 0, undefined],
  ])('at %s offers %d future arrival times, from %s', (now, count, first) => {
    // This replaces Date.now alone; new Date() without arguments would still give the real time.
    vi.spyOn(Date, 'now').mockReturnValue(Date.parse(now));
    const times = arrivalTimes({ BeginDate: '2030-02-28T00:00:00' });
    expect([times.length, times.at(0)]).toEqual([count, first]);
  });

  it('offers no past month for the expiry date of a card', () => {
    // Months count from zero here, so this is 5 November, and November itself must still be
    // offered.
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(2030, 10, 5) });
    const block = { id: '1', creditCardInfo: { isShowCreditCard: true }, creditCardPersionInfo: {} };
    const { element } = render(GuaranteeCardComponent, { block });
    const [year, month] = element.querySelectorAll('[cardexpiryid] ion-select');
    // Picks a year by sending the event of the select, then reads the months that are left. A
    // later year offers all twelve.
    const monthsOf = (value: string) => {
      year.dispatchEvent(new CustomEvent('ionChange', { detail: { value } }));
      return [...month.querySelectorAll('ion-select-option')].map(({ textContent }) => textContent);
    };
    expect([monthsOf('2030'), monthsOf('2031').length]).toEqual([['11月', '12月'], 12]);
  });
});
