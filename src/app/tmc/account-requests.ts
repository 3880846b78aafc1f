import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { ResponseEntity } from '@app/core/api/api.models';
import { ApiService } from '@app/core/api/api.service';
import { RequestEntity } from '@app/core/api/request.entity';
import { LOADING, injectRequests } from '@app/core/api/requests';
import { AppHelper } from '@app/core/app-helper/app-helper';
import type { SmsCodeAnswer } from '@app/shared/sms-countdown';

export interface AccountInfo {
  Name?: string;
  Mobile?: string;
  /** The number has been verified. */
  IsActiveMobile?: boolean;
  Email?: string;
}

/** The user's account, and the code with which he proves that a mobile number is his. */
@Injectable({ providedIn: 'root' })
export class AccountRequests {
  private readonly apiService = inject(ApiService);
  private readonly requests = injectRequests();

  getAccountInfo(): Promise<AccountInfo | null> {
    return this.requests.data('ApiAccountUrl-Home-Get');
  }

  sendMobileCode(Mobile: string): Observable<SmsCodeAnswer> {
    const Url = `${AppHelper.getApiUrl()}/Home/SendIdentityMobileCode`;
    return this.apiService.getResponse(new RequestEntity({ Url, Data: { Mobile } }));
  }

  validateMobileCode(Mobile: string, MobileCode: string): Observable<ResponseEntity> {
    const Url = `${AppHelper.getApiUrl()}/Home/ValidateIdentityMobileCode`;
    return this.apiService.getResponse(new RequestEntity({ Url, Data: { Mobile, MobileCode }, ...LOADING }));
  }
}
