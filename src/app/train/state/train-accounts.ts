import { Injectable } from '@angular/core';
import { LOADING, injectRequests } from '@app/core/api/requests';
import { AccountNumber12306, RailwayLogin } from '../railway-account/railway-account.models';

/** Binds the user's railway account, which the server keeps. */
@Injectable({ providedIn: 'root' })
export class TrainAccounts {
  private readonly requests = injectRequests();

  getBindAccountNumber(): Promise<AccountNumber12306 | undefined> {
    return this.requests.data('TmcApiBookUrl-Train-GetBindAccountNumber', {}, LOADING);
  }

  bind12306(login: RailwayLogin) {
    return this.requests.envelope('TmcApiBookUrl-Train-Bind', login, LOADING);
  }

  codeValidateAndBind12306(login: RailwayLogin & { code: string }) {
    return this.requests.envelope('TmcApiBookUrl-Train-CodeValidate', login, LOADING);
  }

  Unbind12306(): Promise<unknown> {
    return this.requests.data('TmcApiBookUrl-Train-Unbind', {}, LOADING);
  }
}
