import { Component, Input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { Overlays } from '@app/core/overlay/overlays';
import { MemberService } from '@app/tmc/member.service';
import { TmcApprovalType, TmcEntity } from '@app/tmc/models/company.models';
import { StaffEntity } from '@app/tmc/models/staff.models';
import { FerryEntry, ferry, ferryEntry, initialAnswer, staffOf } from '@testing/booking';
import { fakeApi, networkFailure } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { render } from '@testing/render';
import { bookingDfTexts, bookingTexts } from '../../form/booking.texts';
import { usualChecks } from '../../form/checks';
import { BookingFormRequests } from '../../form/form-requests';
import { BookingForm } from '../../form/form.models';
import { withBookingDefaults } from '../../form/initial-answer';
import { passengersToBook } from '../../form/requests';
import { baseStyle, defaultStyle } from '../../form/styles';
import { travelDocuments } from '../../passengers/documents';
import { BookBlockDfComponent } from './book-block-df.component';
import { BookBlockComponent } from './book-block.component';

const APPLICATIONS = 'TmcApiBookUrl-Home-GetTravelUrl';
const DOCUMENTS = 'TmcApiBookUrl-Home-Credentials';
const OVER = { Rules: ['票价高于9折'] };

@Component({
  template: `
    @for (block of form.vmCombindInfos; track block) {
      @if (form.style.accountRowsOn === 'every') {
        <app-book-block-df [form]="form" [block]="block" [langOpt]="dfTexts" />
      } @else {
        <app-book-block [form]="form" [block]="block" [langOpt]="texts" />
      }
    }
  `,
  host: { class: 'ion-page', style: 'display: block; overflow: auto' },
  imports: [BookBlockComponent, BookBlockDfComponent],
})
class BlocksPage {
  @Input({ required: true }) form!: BookingForm;
  protected readonly texts = bookingTexts.chinese;
  protected readonly dfTexts = bookingDfTexts;
}

const tap = (name: string, at = 0) => page.getByRole('button', { name }).nth(at).click();
/** Sets the result with which the next dialog closes. */
const answer = (choice?: unknown) => {
  for (const open of ['openModal', 'openPopover'] as const)
    vi.spyOn(TestBed.inject(Overlays), open).mockResolvedValue(choice);
};

/** Draws the blocks of a colleague who has a cost centre, a department and an approver. */
async function open(
  entries: FerryEntry[],
  style = defaultStyle,
  { tmc = { TrainApprovalType: TmcApprovalType.Free } as TmcEntity, staff = {} as StaffEntity } = {},
) {
  logInAs();
  const api = fakeApi({
    'HrApiUrl-Staff-Get': () => ({ BookType: 'Secretary' }),
    'TmcApiBookUrl-Home-GetCostCenter': () => [{ Text: 'C2-展会', Value: 'C2' }],
    'TmcApiBookUrl-Home-GetOrganizations': () => [{ Id: '2', Code: 'D2', Name: '研发' }],
    [DOCUMENTS]: () => ({ 1: [{ Id: '5', Type: 2, Number: 'E5', HideNumber: 'E*' }] }),
    [APPLICATIONS]: () => ({ key: 'E1', value: { Data: [{ TravelNumber: 'T1' }, { TravelNumber: 'T2' }] } }),
  });
  const known = { CostCenter: { Code: 'C1', Name: '行政' }, Organization: { Code: 'D1', Name: '总部' } };
  const initial = {
    ...initialAnswer({ OutNumberNameArray: ['TravelNumber'], ...tmc }),
    Staffs: [staffOf('1', { ...known, DefaultApprover: { Account: { Id: '77' }, Name: '周明漪' }, ...staff })],
    IllegalReasons: ['时间紧'],
  };
  const form = await TestBed.inject(BookingFormRequests).loadForm(
    {
      entries,
      answer: Promise.resolve(withBookingDefaults(initial, 'ferry')),
      style: { ...style, documents: travelDocuments.train },
    },
    ferry,
  );
  form.vmCombindInfos.forEach((block) => (block.isShowCredentialDetail = true));
  render(BlocksPage, { form });
  return { api, form, passengers: () => passengersToBook(form, () => ({})) };
}

it.each([
  ['default', defaultStyle],
  ['base', baseStyle],
])('a form of the %s style keeps its values when a picker is closed without a choice', async (_, style) => {
  const { passengers } = await open([ferryEntry('a', '1', OVER)], style);
  answer('时间紧');
  await tap('超标原因');
  answer(undefined);
  for (const row of ['超标原因', '成本中心', '部门', '审批人']) await tap(row);
  await page.getByRole('checkbox', { name: '138' }).click();
  await page.getByRole('checkbox', { name: '139' }).click();
  const kept = {
    CostCenterCode: 'C1',
    OrganizationCode: 'D1',
    ApprovalId: '77',
    IllegalReason: '时间紧',
    Mobile: '139',
  };
  expect(passengers()).toMatchObject([kept]);
});

it.each([
  [
    'two travellers',
    ['沈怀川', '苏念安'],
    ['旅客信息 沈怀川', '出差信息 沈怀川', '旅客信息 苏念安', '出差信息 苏念安'],
  ],
  ['one traveller with two legs', ['沈怀川', '沈怀川'], ['旅客信息', '出差信息', '旅客信息', '出差信息']],
])('the sections of %s are headed $2', async (_, names, headings) => {
  await open(names.map((Name, at) => ferryEntry(`${at}`, '1', {}, { credential: { Name } })));
  const folds = [...document.querySelectorAll<HTMLElement>('.ui-fold')];
  expect(folds.map(({ innerText }) => innerText.replace(/\s+/g, ' ').trim())).toEqual(headings);
});

it('a travel application that is picked for one leg of a round trip applies to both legs', async () => {
  const { api, passengers } = await open([ferryEntry('go', '1'), ferryEntry('back', '1')]);
  const costCenters = () => passengers().map(({ CostCenterCode }) => CostCenterCode);
  answer({ TravelNumber: 'T1', CostCenterCode: 'C9' });
  await tap('TravelNumber');
  await expect.poll(costCenters).toEqual(['C9', 'C9']);
  answer({ TravelNumber: 'T2' });
  await tap('TravelNumber', 1);
  await expect.poll(costCenters).toEqual(['C1', 'C1']);
  expect(passengers()[0].OutNumbers).toEqual({ TravelNumber: 'T2' });
  expect(api.sent(APPLICATIONS).every(({ travelType }) => travelType === 'Train')).toBe(true);
});

it.each([
  ['default', defaultStyle],
  ['base', baseStyle],
])('a form of the %s style marks only the required number that is missing', async (_, style) => {
  const tmc = { OutNumberNameArray: ['合同', '项目"甲"', 'TravelNumber'], OutNumberRequiryNameArray: ['项目"甲"'] };
  const { form } = await open([ferryEntry('a', '1')], style, { tmc });
  const { outNumber } = usualChecks;
  const rows = [...document.querySelectorAll(outNumber.row(form.vmCombindInfos[0]))];
  expect(rows.map(({ textContent }) => textContent?.trim())).toEqual(['项目"甲":']);
});

it('no order is sent with an outdated document while the corrected one cannot be loaded', async () => {
  const passport = { Id: '5', Type: 2, Number: 'E5' };
  const { form, passengers } = await open([ferryEntry('a', '1001', {}, { credential: passport })]);
  const whenReady = () => TestBed.inject(BookingFormRequests).whenLookedUp(form);
  fakeApi({ [DOCUMENTS]: networkFailure, 'TmcApiHomeUrl-Credentials-Modify': () => true });
  await TestBed.inject(MemberService).modifyCredentials({ ...passport, Number: 'E6' });
  await expect(whenReady()).rejects.toBeDefined();
  fakeApi({ [DOCUMENTS]: () => ({ 1001: [{ ...passport, Number: 'E6' }] }) });
  await whenReady();
  expect(passengers()[0].Credentials?.Number).toBe('E6');
});

const approvers: StaffEntity['Approvers'] = [
  { Tag: '2', Type: '2' as never, Name: '沈怀川' },
  { Tag: '1', Type: '1' as never, Name: '周明漪' },
  { Tag: '1', Type: '1' as never, Name: '陈望舒' },
];

it.each([
  [TmcApprovalType.Approver, ['第1级审批:周明漪(所有通过)陈望舒(所有通过)', '第2级审批:沈怀川(任意通过)']],
  [TmcApprovalType.ExceedPolicyApprover, []],
])('the base style lists the approvers of an order within the policy for approval type %i', async (type, levels) => {
  await open([ferryEntry('a', '1')], baseStyle, { tmc: { TrainApprovalType: type }, staff: { Approvers: approvers } });
  const shown = [...document.querySelectorAll('app-timeline-item')].map((one) => one.textContent?.replace(/\s/g, ''));
  expect(shown).toEqual(levels);
});

it('an expired document is marked in the form and in the picker', async () => {
  const expired = { Type: 2, Number: 'E5', HideNumber: 'E*', ExpirationDate: '2020-01-01' };
  const popover = vi.spyOn(TestBed.inject(Overlays), 'openPopover').mockResolvedValue(undefined);
  for (const style of [defaultStyle, baseStyle]) {
    await open([ferryEntry('a', '1', {}, { credential: expired })], style);
    await expect.element(page.getByText('已过期', { exact: true })).toBeVisible();
    fakeApi({ [DOCUMENTS]: () => ({ 1: [expired] }) });
    await tap(style === defaultStyle ? '选择证件' : '修改');
  }
  await tap('证件类型');
  await expect.element(page.getByRole('radio', { name: '护照E* (已过期)' })).toBeVisible();
  expect(popover.mock.calls.at(0)?.[1]).toMatchObject({ data: [{ label: '护照E* (已过期)' }] });
});

it('a guest can switch back to his own document, even if the documents cannot be reloaded', async () => {
  const guest = { Type: 2, Number: 'G1', HideNumber: 'G*', variables: 'FrequentPassenger' as const };
  const { passengers } = await open([ferryEntry('a', '1', {}, { credential: guest })], baseStyle);
  const change = async (shown: string) => {
    await tap('修改');
    await tap('证件类型');
    await page.getByRole('radio', { name: shown }).click();
    await tap('确定');
    await vi.waitFor(() => expect(document.querySelector('ion-alert')).toBeNull());
    await tap('保存');
    return passengers()[0].Credentials?.Number;
  };
  expect([await change('E*'), await change('G*')]).toEqual(['E5', 'G1']);
  fakeApi({ [DOCUMENTS]: networkFailure });
  expect([await change('E*'), await change('G*')]).toEqual(['E5', 'G1']);
});
