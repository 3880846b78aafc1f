import { InitialBookDto } from '@app/tmc/models/booking.models';
import { TmcApprovalType, TmcEntity } from '@app/tmc/models/company.models';
import { OrderTravelPayType } from '@app/tmc/models/order.models';
import { COMPANY_ACCOUNT, chosenEntry, initialAnswer, staffOf } from '@testing/flight-booking';
import { InsuranceProductEntity } from '../../../models/flight-booking.models';
import { FlightPassengerBookInfo } from '../../../models/flight-choice.models';
import { withBookingDefaults } from '../../../rules/flight-booking';
import { Booker, FlightBookCombindInfo as Block, FlightBookForm } from '../flight-book.models';
import { findGap } from './checks';
import { offeredCredentials } from './documents';
import { buildForm } from './form';
import { calcTotalPrice } from './prices';
import { isOrderOf, passengersToBook } from './requests';
import { baseStyle, defaultStyle } from './styles';

const OVER = { Rules: ['票价高于9折'] };
const outsider = (id: string) => chosenEntry(id, COMPANY_ACCOUNT, {}, { isNotWhitelist: true });
const roundTrip = () => [chosenEntry('go', '1'), chosenEntry('back', '1')];

function formOf(
  entries: FlightPassengerBookInfo[],
  {
    tmc = {} as TmcEntity,
    answer = {} as InitialBookDto<InsuranceProductEntity>,
    booker = {} as Partial<Booker>,
    style = defaultStyle,
  } = {},
) {
  return buildForm({
    entries,
    style,
    answer: withBookingDefaults({ ...initialAnswer(tmc), ...answer }),
    booker: { isSelf: false, isSecretary: true, isAgent: false, ...booker },
  });
}

describe('grouping', () => {
  const entries = [
    outsider('guest1'),
    chosenEntry('go', '10'),
    chosenEntry('noPolicy', '2', {}, { isNotWhitelist: true }),
    outsider('guest2'),
    chosenEntry('other', '9'),
    chosenEntry('back', '10'),
  ];

  it.each([
    ['default', defaultStyle, 'other* go* back* noPolicy* guest1 guest2*'],
    ['base', baseStyle, 'noPolicy* other* go back* guest1 guest2*'],
  ])('orders the blocks and gives every account its rows in the %s style', (_name, style, expected) => {
    const blocks = formOf(entries, { style }).vmCombindInfos;
    expect(blocks.map((block) => block.modal.id + (block.isShowGroupedInfo ? '*' : '')).join(' ')).toBe(expected);
  });

  it('offers the approver on the last leg when only the first needs one', () => {
    const tmc = { FlightApprovalType: TmcApprovalType.ExceedPolicyFree };
    const form = formOf([chosenEntry('go', '1', OVER), chosenEntry('back', '1')], { tmc, style: baseStyle });
    expect(findGap(form)).toMatchObject({
      field: 'approver',
      shownIn: { modal: { id: 'back' }, isShowApprover: true },
    });
  });

  it('fails rather than drop a passenger without an account', () => {
    expect(() => formOf([chosenEntry('a', '1'), chosenEntry('b', '')], { tmc: { Account: {} } })).toThrow();
  });
});

describe('what the form offers', () => {
  it.each([
    [[undefined], [1, 2, 4], 1],
    [['Credit', '个付'], [2, 4], undefined],
  ])('pay types for cabins that allow %j', (limits, offered, chosen) => {
    const form = formOf(limits.map((OrderTravelPays, index) => chosenEntry(`${index}`, '1', { OrderTravelPays })));
    expect([form.orderTravelPayTypes.map(({ value }) => value), form.orderTravelPayType]).toEqual([offered, chosen]);
  });

  it.each([
    ['free to change', defaultStyle, false, 9, [false], '7'],
    ['locked by the company', defaultStyle, true, 1, [true], '7'],
    ['always locked in the base style', baseStyle, false, 9, [true], '7'],
    ['gone shortly before take-off in the base style', baseStyle, true, 1, [], undefined],
  ])('a forced insurance is %s', (_name, style, MandatoryBuyInsurance, hours, locks, chosen) => {
    vi.setSystemTime(Date.parse('2030-03-12T20:00:00+08:00') - hours * 3_600_000);
    const bookInfo = { flightSegment: { TakeoffTime: '2030-03-12T20:00:00' } };
    const entry = chosenEntry(
      'a',
      '1',
      {},
      { bookInfo, passenger: { AccountId: '1', Policy: { FlightForceInsuranceId: 7 } } },
    );
    const answer = { Insurances: { a: [{ Id: '7' }] } };
    const [block] = formOf([entry], { style, answer, tmc: { MandatoryBuyInsurance } }).vmCombindInfos;
    expect([block.insuranceProducts.map(({ disabled }) => disabled), block.selectedInsuranceProductId]).toEqual([
      locks,
      chosen,
    ]);
  });

  it.each([
    [true, { Carrier: 'BX' }, true],
    [true, { Carrier: '9C' }, false],
    [true, { AirlineName: '春秋航空公司' }, false],
    [false, { Carrier: 'BX' }, false],
  ])('saving for later, to an agent (%s) with a flight %j: %s', (isAgent, flightSegment, isCanSave) => {
    const entries = [chosenEntry('a', '1'), chosenEntry('b', '2', {}, { bookInfo: { flightSegment } })];
    expect(formOf(entries, { booker: { isAgent } }).isCanSave).toBe(isCanSave);
  });

  it('keeps the chosen document in front, and drops those that cannot be used', () => {
    const fetched = [{ Type: 2, Number: 'P' }, { Type: 3, Number: 'H' }, { Type: 8 }, { Type: 1, Number: 'I' }];
    const offered = offeredCredentials([{ Type: 1, Number: 'I' }], fetched, defaultStyle.hiddenCredentialTypes);
    expect(offered.map(({ Number }) => Number)).toEqual(['I', 'P']);
  });
});

describe('total', () => {
  it.each([
    ['hidden from who does not pay them', {}, false, OrderTravelPayType.Company, 1120.2],
    ['paid by the traveller', {}, false, OrderTravelPayType.Person, 1120.5],
    ['shown by the company', { IsShowServiceFee: true }, false, OrderTravelPayType.Company, 1120.5],
    ['seen by an agent', {}, true, OrderTravelPayType.Company, 1120.5],
  ])('is exact with fees %s', (_name, tmc, isAgent, payType, total) => {
    const answer = { ServiceFees: { go: 0.1, back: '0.2' }, Insurances: { go: [{ Id: 8, Price: '20.2' }] } };
    const form = formOf(roundTrip(), { tmc, answer, booker: { isAgent } });
    form.orderTravelPayType = payType;
    form.vmCombindInfos[0].selectedInsuranceProductId = 8;
    expect(calcTotalPrice(form)).toBe(total);
    expect(form.vmCombindInfos.map(({ serviceFee }) => serviceFee)).toEqual([undefined, 0.3]);
  });

  it("is exact with odd fares, and counts the cabin's tax, a missing one as 0", () => {
    const cabins = [{ SalesPrice: '1100.1', Tax: '50.1' }, { SalesPrice: '2200.2' }];
    expect(calcTotalPrice(formOf(cabins.map((Cabin, index) => chosenEntry(`${index}`, '1', { Cabin }))))).toBe(3350.4);
  });
});

describe('checks', () => {
  it('asks for one thing after another', () => {
    const tmc = {
      FlightApprovalType: TmcApprovalType.Free,
      FlightPayType: OrderTravelPayType.Balance,
      IsNeedIllegalReason: true,
      OutNumberNameArray: ['合同号'],
      OutNumberRequiryNameArray: ['合同号'],
    };
    const form = formOf([chosenEntry('a', '3', OVER, { credential: {} })], { tmc });
    const [block] = form.vmCombindInfos;
    const mends: Record<string, (block: Block, form: FlightBookForm) => unknown> = {
      approver: ({ account }) => (account.isSkipApprove = true),
      credentialType: ({ vmCredential }) => (vmCredential.Type = 1),
      credentialNumber: ({ vmCredential }) => (vmCredential.Number = '1'),
      illegalReason: (block) => (block.otherIllegalReason = '急事'),
      mobile: (block) => (block.credentialStaffOtherMobile = '137'),
      outNumber: ({ account }) => (account.tmcOutNumberInfos[0].value = 'HT-1'),
      payType: (_block, form) => (form.orderTravelPayTypes = []),
      payTypes: (_block, form) => (form.orderTravelPayType = OrderTravelPayType.Company),
    };
    for (const [field, mend] of Object.entries(mends)) {
      expect(findGap(form)?.field).toBe(field);
      mend(block, form);
    }
    expect(findGap(form)).toBeUndefined();
  });

  it.each([
    [defaultStyle, {}, undefined],
    [baseStyle, {}, 'illegalReason'],
    [baseStyle, { IsAllowCustomReason: true }, undefined],
  ])('takes a typed reason only where it counts (%#)', (style, tmc, field) => {
    const form = formOf([chosenEntry('a', '1', OVER)], { style, tmc });
    Object.assign(form.vmCombindInfos[0], { isOtherIllegalReason: true, otherIllegalReason: '急事' });
    expect(findGap(form)?.field).toBe(field);
  });

  it.each([
    [TmcApprovalType.None, [], OVER, false],
    [TmcApprovalType.Free, [{}], {}, true],
    [TmcApprovalType.Approver, [{}], OVER, false],
    [TmcApprovalType.Approver, [], {}, true],
    [TmcApprovalType.ExceedPolicyFree, [{}], OVER, true],
    [TmcApprovalType.ExceedPolicyFree, [], {}, false],
    [TmcApprovalType.ExceedPolicyApprover, [{}], OVER, false],
    [TmcApprovalType.ExceedPolicyApprover, [], OVER, true],
  ])(
    'approval type %i with approvers %j and verdict %j asks for an approver: %s',
    (FlightApprovalType, Approvers, verdict, isAsked) => {
      const answer = { Staffs: [staffOf('1', { Approvers })] };
      const form = formOf([chosenEntry('a', '1', verdict)], { answer, tmc: { FlightApprovalType } });
      expect(findGap(form)?.field === 'approver').toBe(isAsked);
    },
  );
});

describe('the passengers of the request', () => {
  it('are complete for one from outside, who travels under the account of the company', () => {
    const form = formOf([outsider('guest')]);
    form.vmCombindInfos[0].credentialStaffOtherMobile = ' 137 ';
    expect(passengersToBook(form, false)).toEqual([
      {
        ClientId: COMPANY_ACCOUNT,
        ApprovalId: '0',
        MessageLang: 'cn',
        CardName: '',
        CardNumber: '',
        TicketNum: '',
        Credentials: { ...outsider('guest').credential, Account: { Id: COMPANY_ACCOUNT } },
        IllegalPolicy: '',
        Mobile: '137',
        Email: '',
        InsuranceProducts: null,
        IllegalReason: '',
        CostCenterCode: '',
        CostCenterName: '',
        OrganizationCode: '',
        OutNumbers: null,
        TravelType: 1,
        TravelPayType: OrderTravelPayType.Company,
        IsSkipApprove: false,
        FlightSegment: { Number: 'BX1', Tax: '50' },
        FlightCabin: { SalesPrice: '500', Tax: '50', InsuranceProducts: [] },
      },
    ]);
  });

  it('carry on both legs what was chosen on the first', () => {
    const form = formOf(roundTrip(), { tmc: { FlightApprovalType: TmcApprovalType.Free } });
    Object.assign(form.vmCombindInfos[0].account, { appovalStaff: { Account: { Id: '77' } }, notifyLanguage: 'en' });
    const leg = { ClientId: '1', ApprovalId: '77', MessageLang: 'en' };
    expect(passengersToBook(form, true)).toMatchObject([leg, leg]);
  });

  it.each([
    [true, [{ 合同号: 'HT-1' }, { 合同号: 'HT-1' }]],
    [false, [{ 合同号: 'HT-1' }, null]],
  ])('repeat the out-numbers only for a self-booker (%s)', (isSelf, expected) => {
    const form = formOf(roundTrip(), { tmc: { OutNumberNameArray: ['合同号'] }, booker: { isSelf } });
    form.vmCombindInfos[1].account.tmcOutNumberInfos[0].value = 'HT-1';
    expect(passengersToBook(form, true).map(({ OutNumbers }) => OutNumbers)).toEqual(expected);
  });

  it('have their own insurance and mobiles, though they share a cabin', () => {
    const verdict = { Cabin: { CabinCodes: { BX1: 'Y' } } };
    const answer = { Insurances: { a: [{ Id: 7 }], b: [{ Id: 7 }] } };
    const form = formOf([chosenEntry('a', '1', verdict), chosenEntry('b', '2', verdict)], { answer });
    Object.assign(form.vmCombindInfos[0], { selectedInsuranceProductId: 7, credentialStaffOtherMobile: '137' });
    form.vmCombindInfos[0].credentialStaffMobiles[1].checked = true;
    expect(passengersToBook(form, false)).toMatchObject([
      { Mobile: '138,139,137', FlightCabin: { Code: 'Y', InsuranceProducts: [{ Id: 7 }] } },
      { Mobile: '138', FlightCabin: { InsuranceProducts: [] }, FlightSegment: { CabinCode: 'Y' } },
    ]);
  });
});

describe('isOrderOf', () => {
  it.each([
    ['BX1', '旅客a', true],
    ['BX2', '旅客a', false],
    ['BX1', 'a colleague', false],
  ])('takes an order of %s for %s as the one booked: %s', (FlightNumber, Name, expected) => {
    const OrderFlightTickets = [{ Id: '1', OrderFlightTrips: [{ FlightNumber }] }];
    const order = { Id: '7', OrderFlightTickets, OrderPassengers: [{ Name }] };
    expect(isOrderOf(formOf([chosenEntry('a', '1')]).vmCombindInfos, order)).toBe(expected);
  });
});
