import { FlightSegmentEntity } from '../../models/flight.models';

export interface TicketNotice {
  key: string;
  src: string;
}

export const consentTexts = {
  haveRead: '我已阅读并同意',
  notices: '购票须知',
  agreement: '订票服务协议',
  agree: '同意',
  disagree: '不同意',
  close: '关闭',
};

/** The notices of each flight's airline, and then the common ones. */
export function ticketNotices(flights: readonly (FlightSegmentEntity | undefined)[]): TicketNotice[] {
  const rules = flights.map((flight) => flight?.FlightRule);
  const records = [
    ...rules.flatMap((rule) => Object.values(rule?.AirlineRules ?? {}).flat()),
    ...(rules.at(0)?.CommonRules ?? []),
  ];
  return records.flatMap((record) => Object.entries(record ?? {})).map(([key, src]) => ({ key, src }));
}

/** The booker's consent to the ticket notices, and the two panels that ask for it and list them. */
export class TicketConsent {
  rules: TicketNotice[] = [];
  hasAgreed = false;
  isTicketShow = false;
  isShowAgreementAlert = false;

  /** True when consent is given or not needed; otherwise the question opens. */
  onBookServeAgreement(): boolean {
    this.isShowAgreementAlert = this.rules.length > 0 && !this.hasAgreed;
    return !this.isShowAgreementAlert;
  }

  onReadAgreement(hasAgreed: boolean): void {
    this.hasAgreed ||= hasAgreed;
    this.isShowAgreementAlert = false;
  }

  get hasPanel(): boolean {
    return this.isTicketShow || this.isShowAgreementAlert;
  }

  /** Closes the panel on top. */
  closePanel(): void {
    if (this.isTicketShow) this.isTicketShow = false;
    else this.isShowAgreementAlert = false;
  }
}
