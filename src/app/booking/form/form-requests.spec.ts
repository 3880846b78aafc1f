import { TestBed } from '@angular/core/testing';
import { reserveStyle } from '@app/international-flight/booking/journey-styles';
import { TmcApprovalType, TmcEntity } from '@app/tmc/models/company.models';
import { CredentialsEntity } from '@app/tmc/models/credential.models';
import { StaffEntity } from '@app/tmc/models/staff.models';
import { TmcService } from '@app/tmc/tmc.service';
import { FerryEntry, ferry, ferryEntry, initialAnswer, staffOf } from '@testing/booking';
import { FakeMethod, fakeApi, later, networkFailure } from '@testing/fake-api';
import { agentOf, logInAs } from '@testing/fakes';
import { settle } from '@testing/render';
import { travelDocuments } from '../passengers/documents';
import { BookingFormRequests } from './form-requests';
import { BookingBlock } from './form.models';
import { withBookingDefaults } from './initial-answer';
import { passengersToBook } from './requests';
import { baseStyle, defaultStyle } from './styles';

const DOCUMENTS = 'TmcApiBookUrl-Home-Credentials';

async function open(
  entries: FerryEntry[],
  { tmc = {} as TmcEntity, style = defaultStyle, staff = {} as StaffEntity } = {},
) {
  const requests = TestBed.inject(BookingFormRequests);
  const initial = { ...initialAnswer(tmc), Staffs: [staffOf('1', staff)] };
  const answer = Promise.resolve(withBookingDefaults(initial, 'ferry'));
  const form = await requests.loadForm(
    { entries, answer, style: { ...style, documents: travelDocuments.trainDf } },
    ferry,
  );
  return { requests, form, passengers: () => passengersToBook(form, () => ({})) };
}

beforeEach(() => {
  logInAs();
  fakeApi({
    'HrApiUrl-Staff-Get': () => ({ BookType: 'Secretary' }),
    'TmcApiBookUrl-Home-GetCostCenter': () => [],
    'TmcApiBookUrl-Home-GetOrganizations': () => [],
  });
});

it.each<[string, FakeMethod, boolean]>([
  ['hides the cost centre if the company has none', () => [], false],
  ['shows the cost centre if the company has some', () => [{ Text: 'C-2-华东-交付', Value: 'C-2' }], true],
  ['shows the cost centre if the request fails', networkFailure, true],
])('a form %s', async (_, costCenters, isShown) => {
  fakeApi({ 'TmcApiBookUrl-Home-GetCostCenter': costCenters });
  const { form } = await open([]);
  await expect.poll(() => [form.isShowCostCenter, form.isShowOrganizations]).toEqual([isShown, false]);
});

it.each([
  ['the only travel application', defaultStyle, '', ['T1'], { StaffNumber: 'E1', TravelNumber: 'T1' }, 'of T1'],
  ['no travel application if there are several', defaultStyle, '', ['T1', 'T2'], { StaffNumber: 'E1' }, 'own'],
  ['the chosen application', defaultStyle, 'T2', ['T1', 'T2'], { StaffNumber: 'E1', TravelNumber: 'T2' }, 'of T2'],
  ['the chosen application, in the base style', baseStyle, 'T2', ['T1', 'T2'], { TravelNumber: 'T2' }, 'of T2'],
  ['the chosen application, abroad in English', reserveStyle, 'T2', ['T1', 'T2'], { TravelNumber: 'T2' }, 'of T2'],
  ['the first application, but no cost centre, abroad', reserveStyle, '', ['T1', 'T2'], { TravelNumber: 'T1' }, 'own'],
  ['no application by default, in the base style', baseStyle, '', ['T1'], null, 'own'],
])('an order names %s', async (_, style, from, approved, sent, paidBy) => {
  TestBed.inject(TmcService).setTravelFormNumber(from);
  const Data = approved.map((TravelNumber) => ({ TravelNumber, CostCenterName: `of ${TravelNumber}` }));
  fakeApi({
    'TmcApiBookUrl-Home-GetTravelUrl': ({ staffNumber: key }: { staffNumber: string }) =>
      settle().then(() => ({ key, value: { Data } })),
  });
  const tmc = { OutNumberNameArray: ['StaffNumber', 'TravelNumber'], GetTravelNumberUrl: 'set' };
  const CostCenter = { Code: 'C1', Name: 'own' };
  const { requests, form, passengers } = await open([ferryEntry('a', '1')], { tmc, style, staff: { CostCenter } });
  await requests.whenLookedUp(form);
  expect(passengers()).toMatchObject([{ OutNumbers: sent, CostCenterName: paidBy }]);
});

it('a travel application that is filled in automatically keeps a cost centre chosen by the user', async () => {
  const answer = later();
  fakeApi({ 'TmcApiBookUrl-Home-GetTravelUrl': () => answer.promise });
  const tmc = { OutNumberNameArray: ['TravelNumber'], GetTravelNumberUrl: 'set' };
  const { requests, form, passengers } = await open([ferryEntry('out', '1'), ferryEntry('back', '1')], { tmc });
  form.vmCombindInfos[0].costCenter = { code: 'C5', name: '展会' };
  answer.resolve({
    key: 'E1',
    value: { Data: [{ TravelNumber: 'T1', CostCenterCode: 'C9', CostCenterName: '研发' }] },
  });
  await requests.whenLookedUp(form);
  expect(passengers().map(({ CostCenterCode }) => CostCenterCode)).toEqual(['C5', 'C9']);
});

it.each([
  ['a secretary', true, 'Secretary', TmcApprovalType.Approver],
  ['a self-booker', false, 'Self', TmcApprovalType.Approver],
  ['an agent', false, 'agent', TmcApprovalType.Approver],
  ['a secretary whose company needs no approval', false, 'Secretary', TmcApprovalType.None],
])('a form lets %s skip the approval: %s', async (_, isOffered, BookType, TrainApprovalType) => {
  if (BookType === 'agent') logInAs('1004', agentOf(21));
  fakeApi({ 'HrApiUrl-Staff-Get': () => (BookType === 'agent' ? null : { BookType }) });
  const { form } = await open([ferryEntry('a', '1')], { tmc: { TrainApprovalType } });
  expect([form.isCanSkipApproval, form.isShowServiceFee]).toEqual([isOffered, BookType === 'agent']);
});

describe('after the user has opened the page with his documents', () => {
  const idCard = (Number: string): CredentialsEntity => ({ Id: '8', Type: 1, Number, Surname: '林' });
  const openOwn = () => open([ferryEntry('a', '1001', {}, { credential: idCard('old') })]);

  it.each([
    ['waits for the new number', () => settle().then(() => ({ 1001: [idCard('new')] })), 'new'],
    ['is not sent with the old number if the new one cannot be loaded', networkFailure, undefined],
  ])('the order %s', async (_, answer, number) => {
    fakeApi({ [DOCUMENTS]: answer });
    const { requests, form, passengers } = await openOwn();
    void requests.renewCredentials(form.vmCombindInfos[0], form);
    const sent = requests.whenLookedUp(form).then(() => passengers()[0].Credentials?.Number);
    expect(await sent.catch(() => undefined)).toBe(number);
  });

  it('the answer to the latest request wins, even if an older one arrives later', async () => {
    const [first, second] = [later(), later()];
    const answers = [first.promise, second.promise];
    fakeApi({ [DOCUMENTS]: () => answers.shift() });
    const { requests, form, passengers } = await openOwn();
    const renewals = answers.map(() => requests.renewCredentials(form.vmCombindInfos[0], form));
    second.resolve({ 1001: [idCard('new')] });
    await renewals[1];
    first.resolve({ 1001: [idCard('older')] });
    await renewals[0];
    expect(passengers()[0].Credentials?.Number).toBe('new');
  });

  it.each<[string, (block: BookingBlock) => unknown, CredentialsEntity]>([
    [
      'the name that the user has typed',
      (block) => ((block.vmCredential.Surname = 'AU YEUNG '), (block.renamed = block.vmCredential)),
      { Surname: 'AU YEUNG', Number: 'new' },
    ],
    [
      'the document of a guest that the user has picked',
      (block) => (block.vmCredential = { Number: 'G1', variables: 'FrequentPassenger' }),
      { Number: 'G1' },
    ],
  ])('a late answer does not replace %s', async (_, change, kept) => {
    const answer = later();
    fakeApi({ [DOCUMENTS]: () => answer.promise });
    const { requests, form, passengers } = await openOwn();
    const renewal = requests.renewCredentials(form.vmCombindInfos[0], form);
    change(form.vmCombindInfos[0]);
    answer.resolve({ 1001: [idCard('new')] });
    await renewal;
    expect(passengers()[0].Credentials).toMatchObject(kept);
  });
});
