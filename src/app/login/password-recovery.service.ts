import { Injectable } from '@angular/core';
import { startParameterFields } from '@app/core/api/request.entity';
import { LOADING, injectRequests } from '@app/core/api/requests';
import { explainUnknownOutcome } from '@app/core/api/explain-unknown-outcome';
import { SmsCodeAnswer } from '@app/shared/sms-countdown';
import { ValidTypeModel } from './login.models';

/** The requests for password recovery: find the account, verify its owner with a code, set the password. */
@Injectable({ providedIn: 'root' })
export class PasswordRecoveryService {
  private readonly requests = injectRequests();

  check(Name: string): Promise<{ ValidTypes?: ValidTypeModel[] } | null> {
    return this.act({ Name, Action: 'Check' });
  }

  sendCode(Name: string, ValidateType: string): Promise<SmsCodeAnswer> {
    const fields = { ...startParameterFields(), ...LOADING };
    return this.requests.envelope('ApiPasswordUrl-Home-SendCode', { ValidateType, Name }, fields);
  }

  async verify(Name: string, ValidateType: string, ValidateValue: string): Promise<boolean> {
    return !!(await this.act({ Name, ValidateType, ValidateValue, Action: 'Valid' }));
  }

  async reset(Name: string, Password: string, SurePassword: string): Promise<void> {
    await explainUnknownOutcome(() => this.act({ Name, Password, SurePassword, Action: 'Reset' }));
  }

  private act<T>(data: object): Promise<T> {
    return this.requests.data('ApiPasswordUrl-Home-Action', data);
  }
}
