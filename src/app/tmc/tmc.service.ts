import { Injectable, Injector, inject } from '@angular/core';
import { BookingSupport } from './booking-support/booking-support';
import { OrderNotices } from './booking-support/order-notices';
import { CompanyContext } from './company/company-context';
import { HomeData } from './company/home-data';
import { TravelFormNumber } from './company/travel-form-number';
import { MemberService } from './member.service';
import { Airports } from './reference-data/airports';
import { Countries } from './reference-data/countries';
import { getFirstLetter } from './reference-data/first-letter';

/** The client company and all that bookings share: a front over the classes that do the work. */
@Injectable({ providedIn: 'root' })
export class TmcService {
  private readonly company = inject(CompanyContext);
  private readonly formNumber = inject(TravelFormNumber);
  private readonly airports = inject(Airports);
  private readonly countries = inject(Countries);
  private readonly support = inject(BookingSupport);
  private readonly notices = inject(OrderNotices);
  private readonly home = inject(HomeData);
  private readonly memberService = inject(MemberService);
  private readonly injector = inject(Injector);

  readonly getTmc = this.company.getTmc.bind(this.company);
  readonly getAgent = this.company.getAgent.bind(this.company);
  readonly getCompanies = this.company.getCompanies.bind(this.company);
  readonly checkShouldAndHasSelectTmc = this.company.checkShouldAndHasSelectTmc.bind(this.company);
  readonly hasBookRight = this.company.hasBookRight.bind(this.company);
  readonly checkHasAuth = this.company.checkHasAuth.bind(this.company);
  readonly getChannel = this.company.getChannel.bind(this.company);
  readonly getSelectedCompanySource = this.company.getSelectedCompanySource.bind(this.company);
  readonly setSelectedCompanySource = this.company.setSelectedCompanySource.bind(this.company);
  readonly checkHasHotelBookRight = () => this.company.hasBookRight('hotel');

  readonly getTravelFormNumber = this.formNumber.getTravelFormNumber.bind(this.formNumber);
  readonly setTravelFormNumber = this.formNumber.setTravelFormNumber.bind(this.formNumber);
  readonly clearTravelFormNumber = this.formNumber.clearTravelFormNumber.bind(this.formNumber);

  readonly getDomesticAirports = this.airports.getDomesticAirports.bind(this.airports);
  readonly getInternationalAirports = this.airports.getInternationalAirports.bind(this.airports);
  readonly getAllLocalAirports = this.airports.getAllLocalAirports.bind(this.airports);
  readonly getFirstLetter = getFirstLetter;
  readonly getCountries = this.countries.getCountries.bind(this.countries);

  readonly checkPay = this.support.checkPay.bind(this.support);
  readonly getQuickexpressPayWay = this.support.getQuickexpressPayWay.bind(this.support);
  readonly getPassengerCredentials = this.support.getPassengerCredentials.bind(this.support);
  readonly getTravelUrls = this.support.getTravelUrls.bind(this.support);
  readonly searchApprovals = this.support.searchApprovals.bind(this.support);
  readonly searchLinkman = this.support.searchLinkman.bind(this.support);
  readonly getCostCenter = this.support.getCostCenter.bind(this.support);
  readonly getOrganizations = this.support.getOrganizations.bind(this.support);
  readonly fetchOrganizations = this.support.fetchOrganizations.bind(this.support);
  readonly checkIfHasCostCenter = this.support.checkIfHasCostCenter.bind(this.support);
  readonly checkIfHasOrganizations = this.support.checkIfHasOrganizations.bind(this.support);
  readonly showTimeoutPop = this.support.showTimeoutPop.bind(this.support);

  readonly getEmailTemplateSelectItemList = this.notices.getEmailTemplateSelectItemList.bind(this.notices);
  readonly GetFlightEmail = this.notices.GetFlightEmail.bind(this.notices);
  readonly getFlightMessage = this.notices.getFlightMessage.bind(this.notices);
  readonly sendEmail = this.notices.sendEmail.bind(this.notices);
  readonly sendSms = this.notices.sendSms.bind(this.notices);

  readonly getBanners = this.home.getBanners.bind(this.home);
  readonly getRecommendHotel = this.home.getRecommendHotel.bind(this.home);
  readonly getTripList = this.home.getTripList.bind(this.home);
  readonly getAccountWaitingTasks = this.home.getAccountWaitingTasks.bind(this.home);
  readonly getIntegral = this.home.getIntegral.bind(this.home);
  readonly getSign = this.home.getSign.bind(this.home);
  readonly checkIfCanDailySigned = this.home.checkIfCanDailySigned.bind(this.home);
  readonly getLogin = this.home.getLogin.bind(this.home);
  readonly getTmcData = this.home.getTmcData.bind(this.home);
  readonly getMemberDetail = () => this.memberService.getMember();

  get isAgent(): boolean {
    return this.company.isAgent;
  }

  /** With the built-in pay ways only. The payment code stays out of the first bundle. */
  async payOrder(orderId: string, key = '', skip = false): Promise<boolean> {
    if (skip) return false;
    const { PayService } = await import('@app/order/payment/pay.service');
    return (await this.injector.get(PayService).pay({ orderId, key })) === 'paid';
  }
}
