import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { COMPANY_ACCOUNT, initialAnswer } from '@testing/booking';
import { fakeApi, later } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { render } from '@testing/render';
import { isOrderOf } from '@app/booking/flow/own-order';
import { BookingPickers } from '@app/booking/form/booking-pickers';
import { totalOf } from '@app/booking/form/prices';
import { Overlays } from '@app/core/overlay/overlays';
import { CredentialsType } from '@app/tmc/models/credential.models';
import { StaffService } from '@app/tmc/staff.service';
import { TmcService } from '@app/tmc/tmc.service';
import { InternationalFlightPassengerBookInfo as Entry } from '../international-flight.models';
import { InternationalFlightService } from '../international-flight.service';
import { FlightTicketReserveEnPage } from '../pages/flight-ticket-reserve/flight-ticket-reserve.page';
import { InternationalFlightBookDfPage } from '../pages/international-flight-book/international-flight-book-df.page';
import { JourneyBookingBase } from './journey-booking.base';
import { journeyBookingTexts } from './journey-booking.texts';
import { JourneyLegsComponent } from './journey-legs.component';
import { JourneyRequests } from './journey-requests';
import { foldingStyle } from './journey-styles';

const BOOK = 'TmcApiBookUrl-InternationalFlight-Book';
const INITIALIZE = 'TmcApiBookUrl-InternationalFlight-Initialize';
const CREDENTIALS = 'TmcApiBookUrl-Home-Credentials';

const entry = (id: string, AccountId: string, Type = CredentialsType.Passport): Entry => ({
  id,
  passenger: { AccountId },
  credential: { Type, Number: `N${AccountId}`, Name: `P${AccountId}` },
});

async function openPage<Page extends JourneyBookingBase>(
  type: Type<Page>,
  entries: Entry[],
  isSelf = false,
  policy = {},
) {
  const answer = { ...initialAnswer({ IntFlightPayType: 2 }), ServiceFees: { a: 100, b: '80' } };
  const api = fakeApi({ [INITIALIZE]: () => answer, [CREDENTIALS]: () => ({}) });
  logInAs('1');
  const dialogs = fakeDialogs();
  vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
  vi.spyOn(TestBed.inject(TmcService), 'getTmc').mockResolvedValue(answer.Tmc);
  vi.spyOn(TestBed.inject(StaffService), 'isSelfBookType').mockResolvedValue(isSelf);
  vi.spyOn(TestBed.inject(StaffService), 'isSecretaryBookType').mockResolvedValue(!isSelf);
  TestBed.inject(TmcService).setTravelFormNumber('70');
  const service = TestBed.inject(InternationalFlightService);
  service.initGoBackSearchModel();
  service.flightListResult = {};
  for (const trip of service.getSearchModel().trips) {
    const selectFlightFare = { SalesPrice: '1000', Tax: 200, policy };
    const fromSegment = { Number: 'BX1', TakeoffTime: `${trip.date}T08:00:00` };
    trip.bookInfo = { id: trip.id, flightRoute: { Id: trip.id, fromSegment, selectFlightFare } };
  }
  service.setBookInfoSource(entries);
  const { component: page } = render(type);
  const form = await vi.waitUntil(() => page.flow.form);
  return { page, form, api, dialogs, service };
}

describe.each<[string, Type<JourneyBookingBase>]>([
  ['default', InternationalFlightBookDfPage],
  ['English', FlightTicketReserveEnPage],
])('the %s booking page of an international flight', (_name, type) => {
  it.each([
    ['two passengers', [entry('a', '1'), entry('b', '2')], false, 2580],
    ['a self-booker’s two entries', [entry('a', '1'), entry('b', '1')], true, 1290],
    [
      'a self-booker who has switched documents',
      [entry('a', '1', CredentialsType.HmPass), entry('b', '1')],
      true,
      1290,
    ],
  ])('adds up the fares and fees of %s', async (_who, entries, isSelf, total) => {
    const { page } = await openPage(type, entries, isSelf);
    expect(totalOf(page.bills)).toBe(total);
  });

  it('rejects an identity card, and does not request the documents of the company account', async () => {
    const guest = entry('b', COMPANY_ACCOUNT, CredentialsType.IdCard);
    const { page, api, dialogs } = await openPage(type, [entry('a', '1'), guest]);
    await page.flow.submit();
    expect(dialogs.alerts).toEqual(['请维护第2个旅客的证件', '所选乘客尚无可用证件信息']);
    expect([api.sent(BOOK), api.sent(CREDENTIALS)]).toEqual([[], [{ AccountIds: '1' }]]);
  });
});

it('opens the documents of a user without a passport after a confirmation', async () => {
  const { page, api, dialogs } = await openPage(InternationalFlightBookDfPage, [
    entry('a', '1', CredentialsType.IdCard),
  ]);
  const open = vi.spyOn(TestBed.inject(Router), 'navigate');
  dialogs.answers.push(false);
  await page.flow.submit();
  expect(open).not.toHaveBeenCalled();
  await page.flow.submit();
  expect([open.mock.calls[0][0], api.sent(BOOK)]).toEqual([['/member-credential-management'], []]);
});

it('uses the passport that a colleague adds during the booking when it is picked', async () => {
  const { page, form, dialogs } = await openPage(InternationalFlightBookDfPage, [
    entry('a', '1'),
    entry('b', '2', CredentialsType.IdCard),
  ]);
  const passport = { Id: '5', Type: CredentialsType.Passport, Number: 'E5', Name: 'P2' };
  fakeApi({ [CREDENTIALS]: () => ({ 2: [passport] }) });
  vi.spyOn(TestBed.inject(BookingPickers), 'pickDocument').mockResolvedValue(passport);
  await page.flow.submit();
  expect([dialogs.alerts, form.vmCombindInfos[1].vmCredential.Number]).toEqual([['请维护第2个旅客的证件'], 'E5']);
});

it('does not let the user leave while the order is being placed', async () => {
  const { page, api } = await openPage(InternationalFlightBookDfPage, [entry('a', '1')]);
  expect(page.canDeactivate()).toBe(true);
  fakeApi({ [BOOK]: () => later().promise });
  void page.flow.submit();
  await vi.waitFor(() => expect(api.sent(BOOK)).toHaveLength(1));
  expect(page.canDeactivate()).toBe(false);
});

it('clears the contacts when another user logs in', async () => {
  const { page } = await openPage(InternationalFlightBookDfPage, [entry('a', '1')]);
  page.addContacts = [{ name: '周', notifyLanguage: 'cn' }];
  logInAs('2');
  expect(page.addContacts).toEqual([]);
});

it('sends a journey with its contacts, and recognises its order by the flights and passengers', async () => {
  const entries = [entry('a', '1'), entry('b', '2')];
  const policy = { Message: '超标' };
  const { form, api, service } = await openPage(InternationalFlightBookDfPage, entries, false, policy);
  expect(api.sent(INITIALIZE)).toMatchObject([{ TravelFormId: '70' }]);
  fakeApi({ [BOOK]: () => ({ TradeNo: '7' }) });
  const contact = { accountId: '9', name: '周', mobile: '139', email: 'z@b.example', notifyLanguage: 'cn' as const };
  const booking = TestBed.inject(JourneyRequests).bookingOf(form, foldingStyle, [contact], true);
  await booking.book();
  expect(api.sent(BOOK)).toMatchObject([
    {
      IsFromOffline: true,
      Channel: expect.any(String),
      Linkmans: [{ Id: '9', Name: '周' }],
      Passengers: [
        { Credentials: { Number: 'N1' }, FlightFare: { SalesPrice: '1000' }, IllegalPolicy: '超标' },
        { Credentials: { Number: 'N2' }, FlightFare: { SalesPrice: '1000' } },
      ],
    },
  ]);

  booking.onPlaced?.('7');
  expect(service.getBookInfos()).toEqual([]);

  const days = service.getSearchModel().trips.map(({ date }) => date);
  const isFound = (flown: string[], ...names: string[]) => {
    const OrderFlightTrips = flown.map((day) => ({ FlightNumber: 'BX1', TakeoffTime: `${day} 08:00:00` }));
    const OrderPassengers = names.map((Name) => ({ Name }));
    return isOrderOf(booking, { Id: '7', OrderFlightTickets: [{ Id: '1', OrderFlightTrips }], OrderPassengers });
  };
  expect(isFound(days, 'P1', 'P2')).toBe(true);
  expect([isFound(days, 'P1', 'P3'), isFound(days.slice(1), 'P1', 'P2')]).toEqual([false, false]);
});

it.each([
  ['Chinese', journeyBookingTexts.chinese, '(+1天)'],
  ['English', journeyBookingTexts.english, '(+1Day)'],
])(
  'shows in %s the departure of a leg with a transfer, and its arrival on the next day',
  (_language, langOpt, dayShift) => {
    const fromSegment = { TakeoffTime: '2099-05-01T23:10:00', ArrivalTime: '2099-05-02T01:00:00' };
    const toSegment = { TakeoffTime: '2099-05-02T03:00:00', ArrivalTime: '2099-05-02T07:20:00' };
    const legs = [1, 0].map((addDays) => ({ route: { Id: 'A', addDays, fromSegment, toSegment } }));
    const { element } = render(JourneyLegsComponent, { legs, langOpt });
    const times = [...element.querySelectorAll('p')].map(({ innerText }) => innerText.split(/\s+/).join(' ').trim());
    expect(times).toEqual([`05-01 23:10 — 07:20 ${dayShift}`, '05-01 23:10 — 07:20']);
  },
);

it('lists the round trip of a self-booker only once in the price details, with the whole fee', async () => {
  const { page } = await openPage(FlightTicketReserveEnPage, [entry('a', '1'), entry('b', '1')], true);
  const open = vi.spyOn(TestBed.inject(Overlays), 'openPopover').mockResolvedValue(undefined);
  const [block] = page.flow.form?.vmCombindInfos ?? [];
  await page.onShowPriceDetail();
  expect(open.mock.calls[0][1]).toMatchObject({ priceInfos: [{ price: '1000', tax: 200 }], fees: { [block.id]: 90 } });
  expect(page.getGroupedTitle(block)).toBe('(N1)');
});
