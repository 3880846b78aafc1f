import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { COMPANY_ACCOUNT, initialAnswer } from '@testing/booking';
import { fakeApi } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { render } from '@testing/render';
import { Overlays } from '@app/core/overlay/overlays';
import { totalOf } from '@app/tmc/booking/prices';
import { CredentialsType } from '@app/tmc/models/credential.models';
import { StaffService } from '@app/tmc/staff.service';
import { TmcService } from '@app/tmc/tmc.service';
import { InternationalFlightPassengerBookInfo as Entry } from '../international-flight.models';
import { InternationalFlightService } from '../international-flight.service';
import { FlightTicketReserveEnPage } from '../pages/flight-ticket-reserve/flight-ticket-reserve.page';
import { InternationalFlightBookDfPage } from '../pages/international-flight-book/international-flight-book-df.page';
import { JourneyBookingBase } from './journey-booking.base';

const BOOK = 'TmcApiBookUrl-InternationalFlight-Book';
const CREDENTIALS = 'TmcApiBookUrl-Home-Credentials';

const entry = (id: string, AccountId: string, Type = CredentialsType.Passport): Entry => ({
  id,
  passenger: { AccountId },
  credential: { Type, Number: `N${AccountId}`, Name: `P${AccountId}` },
});

async function openPage<Page extends JourneyBookingBase>(type: Type<Page>, entries: Entry[], isSelf = false) {
  const answer = { ...initialAnswer({ IntFlightPayType: 2 }), ServiceFees: { a: 100, b: '80' } };
  const api = fakeApi({ 'TmcApiBookUrl-InternationalFlight-Initialize': () => answer, [CREDENTIALS]: () => ({}) });
  logInAs('1');
  const dialogs = fakeDialogs();
  vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
  vi.spyOn(TestBed.inject(TmcService), 'getTmc').mockResolvedValue(answer.Tmc);
  vi.spyOn(TestBed.inject(StaffService), 'isSelfBookType').mockResolvedValue(isSelf);
  vi.spyOn(TestBed.inject(StaffService), 'isSecretaryBookType').mockResolvedValue(!isSelf);
  const service = TestBed.inject(InternationalFlightService);
  service.initGoBackSearchModel();
  service.flightListResult = {};
  for (const trip of service.getSearchModel().trips) {
    const selectFlightFare = { SalesPrice: '1000', Tax: 200 };
    trip.bookInfo = { id: trip.id, flightRoute: { Id: trip.id, selectFlightFare } };
  }
  service.setBookInfoSource(entries);
  const { component: page } = render(type);
  await vi.waitFor(() => expect(page.flow.form).toBeTruthy(), 5000);
  return { page, api, dialogs };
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
  ])('counts every fee of %s', async (_who, entries, isSelf, total) => {
    const { page } = await openPage(type, entries, isSelf);
    expect(totalOf(page.bills)).toBe(total);
  });

  it('refuses an identity card, and never asks for the company’s documents', async () => {
    const guest = entry('b', COMPANY_ACCOUNT, CredentialsType.IdCard);
    const { page, api, dialogs } = await openPage(type, [entry('a', '1'), guest]);
    await page.flow.submit();
    expect(dialogs.alerts).toEqual(['请维护第2个旅客的证件', '所选乘客尚无可用证件信息']);
    expect([api.sent(BOOK), api.sent(CREDENTIALS)]).toEqual([[], [{ AccountIds: '1' }]]);
  });
});

it('details a self-booker’s round trip once, with his whole fee', async () => {
  const { page } = await openPage(FlightTicketReserveEnPage, [entry('a', '1'), entry('b', '1')], true);
  const open = vi.spyOn(TestBed.inject(Overlays), 'openPopover').mockResolvedValue(undefined);
  const [block] = page.flow.form?.vmCombindInfos ?? [];
  await page.onShowPriceDetail();
  expect(open.mock.calls[0][1]).toMatchObject({ priceInfos: [{ price: '1000', tax: 200 }], fees: { [block.id]: 90 } });
  expect(page.getGroupedTitle(block)).toBe('(N1)');
});
