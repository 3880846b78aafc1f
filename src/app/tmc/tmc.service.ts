import { Injectable, Injector, inject } from '@angular/core';
import { orElse } from '@app/core/api/requests';
import { facadeOf, part } from '@app/core/facade';
import { BookingSupport } from './booking-support/booking-support';
import { OrderNotices } from './booking-support/order-notices';
import { CompanyContext } from './company/company-context';
import { HomeData } from './company/home-data';
import { TravelFormNumber } from './company/travel-form-number';
import { MemberService } from './member.service';
import { BookRightKind } from './models/company.models';
import { Airports } from './reference-data/airports';
import { Countries } from './reference-data/countries';
import { getFirstLetter } from './reference-data/first-letter';

/** The client company and all that bookings share. It delegates to the classes that do the work. */
@Injectable({ providedIn: 'root' })
export class TmcService extends facadeOf(
  part(
    CompanyContext,
    'getTmc',
    'getAgent',
    'getCompanies',
    'checkShouldAndHasSelectTmc',
    'hasBookRight',
    'checkHasAuth',
    'getChannel',
    'getSelectedCompanySource',
    'setSelectedCompanySource',
  ),
  part(TravelFormNumber, 'getTravelFormNumber', 'setTravelFormNumber', 'clearTravelFormNumber'),
  part(Airports, 'getDomesticAirports', 'getInternationalAirports', 'getAllLocalAirports'),
  part(Countries, 'getCountries'),
  part(
    BookingSupport,
    'checkPay',
    'getQuickexpressPayWay',
    'getPassengerCredentials',
    'getTravelUrls',
    'searchApprovals',
    'searchLinkman',
    'getCostCenter',
    'getOrganizations',
    'fetchOrganizations',
    'checkIfHasCostCenter',
    'checkIfHasOrganizations',
    'showTimeoutPop',
  ),
  part(OrderNotices, 'getEmailTemplateSelectItemList', 'GetFlightEmail', 'getFlightMessage', 'sendEmail', 'sendSms'),
  part(
    HomeData,
    'getBanners',
    'getRecommendHotel',
    'getTripList',
    'getAccountWaitingTasks',
    'getIntegral',
    'getSign',
    'checkIfCanDailySigned',
    'getLogin',
    'getTmcData',
  ),
) {
  private readonly company = inject(CompanyContext);
  private readonly memberService = inject(MemberService);
  private readonly injector = inject(Injector);

  readonly checkHasHotelBookRight = () => this.company.hasBookRight('hotel');

  readonly getFirstLetter = getFirstLetter;

  readonly getMemberDetail = () => this.memberService.getMember();

  get isAgent(): boolean {
    return this.company.isAgent;
  }

  /**
   * Whether the user may book any of these products. Before it returns false, it loads the records again: an administrator may
   * have allowed a product meanwhile.
   */
  async mayBook(...kinds: BookRightKind[]): Promise<boolean> {
    const hasRight = async () => {
      for (const kind of kinds) if (await this.hasBookRight(kind)) return true;
      return false;
    };
    if (await hasRight()) return true;
    await Promise.all([this.getTmc(true), this.getAgent(true)]).catch(orElse(undefined));
    return hasRight();
  }

  /** Only offers the built-in payment methods. The payment code is loaded on use, to keep it out of the first bundle. */
  async payOrder(orderId: string, key = '', skip = false): Promise<boolean> {
    if (skip) return false;
    const { PayService } = await import('@app/order/payment/pay.service');
    return (await this.injector.get(PayService).pay({ orderId, key })) === 'paid';
  }
}
