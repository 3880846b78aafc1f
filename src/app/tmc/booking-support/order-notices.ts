import { Injectable } from '@angular/core';
import { explainUnknownOutcome } from '@app/core/api/explain-unknown-outcome';
import { SharedRequest } from '@app/core/async/shared-request';
import { SelectItem } from '../models/company.models';
import { PreparedEmail, PreparedSms } from '../models/order.models';
import { LOADING, ONCE, injectRequests, cacheUnlessEmpty, listOrEmpty, orElse } from '@app/core/api/requests';

/** Prepares and sends the e-mails and text messages about an order. */
@Injectable({ providedIn: 'root' })
export class OrderNotices {
  private readonly requests = injectRequests();
  private readonly templates = new SharedRequest(
    () => listOrEmpty(this.requests.data<SelectItem[]>('TmcApiOrderUrl-Order-getEmailTemplateSelectItemList')),
    cacheUnlessEmpty,
  );

  getEmailTemplateSelectItemList(): Promise<SelectItem[]> {
    return this.templates.get();
  }

  async GetFlightEmail(type: string, orderTicketId: string, lang: string): Promise<PreparedEmail> {
    const email = await this.requests
      .data<PreparedEmail | null>('TmcApiOrderUrl-Flight-GetFlightEmail', { type, orderTicketId, lang })
      .catch(orElse(null));
    return email ?? { ToEmails: [], Subject: '', Body: '' };
  }

  async getFlightMessage(type: string, orderTicketId: string, lang: string): Promise<PreparedSms> {
    const sms = await this.requests
      .data<PreparedSms | null>('TmcApiOrderUrl-Flight-GetFlightMessage', { type, orderTicketId, lang })
      .catch(orElse(null));
    return sms ?? { ToMobiles: [], Body: '' };
  }

  sendEmail(addresses: readonly string[], Subject: string, body: string, Id: string): Promise<unknown> {
    const data = { toEmails: addresses.join(','), Subject, Id, body };
    return explainUnknownOutcome(() => this.requests.data('TmcApiOrderUrl-Order-SendEmail', data, LOADING, ONCE));
  }

  sendSms(numbers: readonly string[], body: string, Id: string): Promise<unknown> {
    const data = { toMobiles: numbers.join(','), Id, body };
    return explainUnknownOutcome(() => this.requests.data('TmcApiOrderUrl-Order-SendSms', data, LOADING, ONCE));
  }
}
