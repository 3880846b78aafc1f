import { Component, inject } from '@angular/core';
import { page } from 'vitest/browser';
import { PickerRowComponent } from '@app/tmc/components/form-rows/picker-row.component';
import { OrderBookDto } from '@app/tmc/models/booking.models';
import { CredentialsEntity, CredentialsType } from '@app/tmc/models/credential.models';
import { StaffEntity } from '@app/tmc/models/staff.models';
import { fakeApi } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { runInZone, render } from '@testing/render';
import { BookAddContactsComponent } from '../components/book-contacts/book-add-contacts.component';
import { BookCostCenterComponent } from '../components/book-cost-center/book-cost-center.component';
import { BookCredentialComponent } from '../components/book-credential/book-credential.component';
import { BookExpenseTypesComponent } from '../components/book-expense-types/book-expense-types.component';
import { BookIllegalReasonComponent } from '../components/book-illegal-reason/book-illegal-reason.component';
import { BookOrganizationComponent } from '../components/book-organization/book-organization.component';
import { BookTmcOutnumberComponent } from '../components/book-out-numbers/book-tmc-outnumber.component';
import { approvalIdOf } from './approver';
import { BookingPickers } from './booking-pickers';
import { AddContactEntity, toLinkmans } from './contacts';
import {
  CostCenterChoice,
  OrganizationChoice,
  effectiveCostCenter,
  effectiveOrganization,
  presetCostAllocation,
} from './cost-allocation';
import { IllegalReasonChoice, effectiveIllegalReason } from './illegal-reason';
import { buildOutNumbers, takeTravelApplication, toOutNumbers } from './out-numbers';

const staff = { Number: 'E1', CostCenter: { Code: 'C1', Name: '行政' }, Organization: { Code: 'D1', Name: '总部' } };
const initial = { Tmc: { OutNumberNameArray: ['TravelNumber', '项目', '合同'] }, OutNumbers: { 项目: ['P1', 'P2'] } };

@Component({
  template: `
    <section class="ui-card">
      <app-book-credential-comp
        [credential]="credential"
        [credentials]="credentials"
        [canEditNumber]="true"
        (savecredential)="credential = $event"
      />
      <app-book-illegal-reason-comp
        [illegalReasons]="[{ Name: '时间紧' }]"
        [isAllowCustomReason]="true"
        (ionchange)="take($event)"
      />
      <app-book-expense-types-comp
        [expenseTypes]="[{ Name: '差旅' }, { Name: '培训' }]"
        [(expenseType)]="expenseType"
      />
      <app-book-costcenter-comp [costCenter]="form.costCenter" (ionChange)="take($event)" />
      <app-book-organization-comp [organization]="form.organization" (ionChange)="take($event)" />
      <app-picker-row label="审批人" [value]="approver?.Name" (pick)="pickApprover()" />
      <app-book-tmc-outnumber [tmcOutNumberInfos]="outNumbers" (tmcOutNumber)="takeApplication(form, $event)" />
    </section>
    <app-book-addcontacts-comp [(contacts)]="contacts" />
  `,
  host: { class: 'ion-page', style: 'display: block; overflow: auto' },
  imports: [
    BookAddContactsComponent,
    BookCostCenterComponent,
    BookCredentialComponent,
    BookExpenseTypesComponent,
    BookIllegalReasonComponent,
    BookOrganizationComponent,
    BookTmcOutnumberComponent,
    PickerRowComponent,
  ],
})
class BookingFormPage {
  readonly credentials: CredentialsEntity[] = [
    { Type: CredentialsType.IdCard, Number: '110101', HideNumber: '1****1' },
    { Type: CredentialsType.Passport, Number: 'E1234567', HideNumber: 'E1****67' },
  ];
  credential = { ...this.credentials[0] };
  readonly form: CostCenterChoice & OrganizationChoice & IllegalReasonChoice = presetCostAllocation(staff);
  readonly outNumbers = buildOutNumbers(initial, staff, { isRequiredEnforced: true });
  expenseType = '差旅';
  approver?: StaffEntity;
  contacts: AddContactEntity[] = [];
  readonly takeApplication = takeTravelApplication;
  private readonly pickers = inject(BookingPickers);

  take(change: object): void {
    expect(change).not.toBeInstanceOf(Event);
    Object.assign(this.form, change);
  }

  async pickApprover(): Promise<void> {
    this.approver = await this.pickers.pickApprover();
  }

  request(): OrderBookDto {
    const passenger = {
      Credentials: this.credential,
      ApprovalId: approvalIdOf(this.approver, true),
      ExpenseType: this.expenseType,
      IllegalReason: effectiveIllegalReason(this.form),
      OutNumbers: toOutNumbers(this.outNumbers),
      ...effectiveCostCenter(this.form),
      ...effectiveOrganization(this.form),
    };
    return { Passengers: [passenger], Linkmans: toLinkmans(this.contacts) };
  }
}

const tap = (text: string) => page.getByRole('button', { name: text }).last().click();
const overlaysClosed = () =>
  vi.waitFor(() => expect(document.querySelector('ion-modal, ion-popover, ion-alert')).toBeNull());

async function choose(row: string, choice: string) {
  await tap(row);
  await page.getByRole('radio', { name: choice }).click();
  await tap('确定');
  await overlaysClosed();
}

async function pick(row: string, result: string, keyword?: string) {
  await tap(row);
  if (keyword) await page.getByRole('searchbox').fill(keyword);
  await tap(result);
  await overlaysClosed();
}

describe('the blocks of a booking form', () => {
  beforeEach(() => {
    logInAs();
    const application = { TravelNumber: 'T77', CostCenterCode: 'C7', CostCenterName: '展会' };
    fakeApi({
      'TmcApiBookUrl-Home-GetCostCenter': () => [{ Text: 'C-2-华东-交付', Value: 'C-2' }],
      'TmcApiBookUrl-Home-GetOrganizations': () => [{ Id: '2', Code: 'D2', Name: '研发', Parent: { Id: '1' } }],
      'TmcApiBookUrl-Home-SearchApprovals': ({ PageIndex, name }: { PageIndex: number; name: string }) => {
        if (name !== '13900000009') return [];
        return PageIndex
          ? [{ Text: '沈怀川|shen@example.com|E9', Value: '9' }]
          : Array(20).fill({ Text: '周明漪', Value: '8' });
      },
      'TmcApiBookUrl-Home-SearchLinkman': ({ name }: { name: string }) =>
        name === '13800000000' ? [{ Text: '周明漪', Value: '|13800000000|8' }] : [],
      'TmcApiBookUrl-Home-GetTravelUrl': () => ({ key: 'E1', value: { Data: [application] } }),
    });
  });

  it('put the chosen values into the booking request', async () => {
    const { component } = render(BookingFormPage);
    await page.getByText('修改').click();
    await choose('证件类型', '护照E1****67');
    await page.getByRole('textbox', { name: '证件号码' }).fill('E7654321');
    await page.getByText('保存').click();
    await choose('超标原因', '时间紧');
    await choose('费用类别', '培训');
    await choose('项目', 'P2');
    await pick('TravelNumber', 'T77');
    await expect.element(page.getByText('展会')).toBeVisible();
    await pick('成本中心', '华东-交付', '华东');
    await pick('部门', '研发');
    await pick('审批人', '沈怀川', '139 0000 0009');
    await pick('添加联系人', '周明漪', '138-0000-0000');
    await choose('通知语言', '不发');

    expect(component.request()).toEqual({
      Passengers: [
        {
          Credentials: { Type: CredentialsType.Passport, Number: 'E7654321', HideNumber: 'E7****21' },
          ApprovalId: '9',
          ExpenseType: '培训',
          IllegalReason: '时间紧',
          OutNumbers: { TravelNumber: 'T77', 项目: 'P2' },
          CostCenterCode: 'C-2',
          CostCenterName: '华东-交付',
          OrganizationCode: 'D2',
          OrganizationName: '研发',
        },
      ],
      Linkmans: [{ Id: '8', Name: '周明漪', Mobile: '13800000000', MessageLang: '' }],
    });
  });

  it('offer a travel application that is approved while the form is open', async () => {
    const applications = [{ TravelNumber: 'T77' }];
    fakeApi({ 'TmcApiBookUrl-Home-GetTravelUrl': () => ({ key: 'E1', value: { Data: applications } }) });
    const { component } = render(BookingFormPage);
    await pick('TravelNumber', 'T77');
    applications.push({ TravelNumber: 'T78' });
    await pick('TravelNumber', 'T78');
    expect(toOutNumbers(component.outNumbers)).toEqual({ TravelNumber: 'T78' });
  });

  it('send typed texts only while their checkboxes are ticked', async () => {
    const { component } = render(BookingFormPage);
    const toggleAll = async () => {
      for (const index of [0, 1, 2]) await page.getByRole('checkbox').nth(index).click();
    };
    await toggleAll();
    await page.getByRole('textbox', { name: '请输入其他原因' }).fill('陪同客户');
    await page.getByRole('textbox', { name: '名称' }).first().fill('年会');
    await page.getByRole('textbox', { name: '名称' }).last().fill('筹备组');
    const sent = () => component.request().Passengers[0];
    expect(sent()).toMatchObject({
      IllegalReason: '陪同客户',
      CostCenterCode: '',
      CostCenterName: '年会',
      OrganizationName: '筹备组',
    });

    await toggleAll();
    expect(sent()).toMatchObject({ IllegalReason: '', CostCenterName: '行政', OrganizationName: '总部' });
  });

  it('remove a contact only after confirmation', async () => {
    fakeDialogs(false, true);
    const contact = (mobile: string): AddContactEntity => ({ accountId: '8', mobile, notifyLanguage: 'cn' });
    const { component } = render(BookingFormPage);
    runInZone(() => (component.contacts = [contact('138'), contact('139')]));
    const mobiles = () => component.request().Linkmans?.map(({ Mobile }) => Mobile);
    const remove = () => page.getByRole('button', { name: '删除联系人' }).last().click({ force: true });
    await remove();
    expect(mobiles()).toEqual(['138', '139']);
    await remove();
    await expect.poll(mobiles).toEqual(['138']);
  });
});
