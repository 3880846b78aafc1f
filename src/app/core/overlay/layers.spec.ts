import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { page } from 'vitest/browser';
import { FlightCityService } from '@app/flight/flight-city.service';
import { TicketConsent } from '@app/flight/page-parts/booking/ticket-consent';
import { TicketNoticesComponent } from '@app/flight/page-parts/booking/ticket-notices.component';
import { DropPanelComponent } from '@app/hotel/list-conditions/drop-panel/drop-panel.component';
import { PrivacyConsentComponent } from '@app/login/components/privacy-consent/privacy-consent.component';
import { PasswordCheckPage } from '@app/login/pages/password-check/password-check.page';
import { places } from '@testing/flights';
import { runInZone, render } from '@testing/render';
import { AppHelper } from '../app-helper/app-helper';
import { BackKey } from '../start/back-key';
import { getTopLayer } from './layers';
import { Overlays } from './overlays';

@Component({
  template: `
    @if (isOpen) {
      <app-drop-panel (dismiss)="isOpen = false">星级</app-drop-panel>
    }
  `,
  imports: [DropPanelComponent],
})
class ListPage {
  isOpen = true;
}

@Component({ template: '<app-flight-book-notices [consent]="consent" />', imports: [TicketNoticesComponent] })
class FlightForm {
  readonly consent = Object.assign(new TicketConsent(), {
    rules: [{ key: '锂电池乘机须知', src: '' }],
    isTicketShow: true,
    isShowAgreementAlert: true,
  });
}

@Component({ selector: 'app-policy', template: '差标' })
class PolicyComponent {}

@Component({ selector: 'app-invoice', template: '发票' })
class InvoiceComponent {}

const isSeen = (text: string) =>
  !!page.getByText(text, { exact: true }).query()?.checkVisibility({ visibilityProperty: true });

async function openSheet(): Promise<void> {
  const sheet = await TestBed.inject(ActionSheetController).create({ buttons: ['3岁'] });
  await sheet.present();
}

function openCityPicker(): void {
  const options = { isShowPage: true, pageClassName: 'test-picker', domesticAirports: [places.shanghai] };
  void TestBed.inject(FlightCityService).onSelectCity(options);
}

async function askAndOpenModal(): Promise<void> {
  void AppHelper.confirm('退票吗？');
  await expect.poll(() => isSeen('退票吗？')).toBe(true);
  void TestBed.inject(Overlays).openModal(PolicyComponent);
}

async function openPopoverAndModal(): Promise<void> {
  void TestBed.inject(Overlays).openPopover(PolicyComponent);
  await expect.poll(() => isSeen('差标')).toBe(true);
  void TestBed.inject(Overlays).openModal(InvoiceComponent);
}

it.each<[name: string, open: () => unknown, text: string, textBeneath?: string]>([
  ['an action sheet', openSheet, '3岁'],
  ['the panel of a hotel list', () => render(ListPage), '星级'],
  ['the question about the privacy policy', () => render(PrivacyConsentComponent).component.demand(), '不同意'],
  ['the captcha', () => (render(PasswordCheckPage).component.isShowImageCode = true), '安全验证'],
  ['the city picker', openCityPicker, '上海'],
  ['the ticket notices above the question about them', () => render(FlightForm), '锂电池乘机须知', '订票服务协议'],
  ['a question above a modal that has opened later', askAndOpenModal, '退票吗？', '差标'],
  ['a modal that has opened above a popover', openPopoverAndModal, '发票', '差标'],
])('the back button closes %s and stays on the page', async (_, open, text, textBeneath) => {
  const pop = vi.spyOn(TestBed.inject(NavController), 'pop');
  const seen = () => [text, textBeneath ?? text].map(isSeen);
  runInZone(() => void open());
  await expect.poll(seen).toEqual([true, true]);
  await runInZone(() => TestBed.inject(BackKey).backButtonAction());
  await expect.poll(seen).toEqual([false, !!textBeneath]);
  expect(pop).not.toHaveBeenCalled();
});

it('the back button ignores a panel that is still open on a page beneath', () => {
  render(ListPage).element.classList.add('ion-page-hidden');
  expect(getTopLayer()).toBeUndefined();
});
