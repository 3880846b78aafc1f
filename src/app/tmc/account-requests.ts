import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ResponseEntity } from '@app/core/api/api.models';
import { LOADING, injectRequests } from '@app/core/api/requests';
import type { SmsCodeAnswer } from '@app/shared/sms-countdown';

export interface AccountInfo {
  Name?: string;
  Mobile?: string;
  /** The number has been verified. */
  IsActiveMobile?: boolean;
  Email?: string;
}

/** Loads the user's account and verifies a mobile number with a code. */
@Injectable({ providedIn: 'root' })
export class AccountRequests {
  private readonly requests = injectRequests();

  getAccountInfo(): Promise<AccountInfo | null> {
    return this.requests.data('ApiAccountUrl-Home-Get');
  }

  sendMobileCode(Mobile: string): Observable<SmsCodeAnswer> {
    return this.requests.stream('/Home/SendIdentityMobileCode', { Mobile });
  }

  validateMobileCode(Mobile: string, MobileCode: string): Observable<ResponseEntity> {
    return this.requests.stream('/Home/ValidateIdentityMobileCode', { Mobile, MobileCode }, LOADING);
  }
}
