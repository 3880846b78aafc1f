import { Injectable, inject } from '@angular/core';
import { ApiService } from '@app/core/api/api.service';
import { RequestEntity, startParameterFields } from '@app/core/api/request.entity';
import { SmsCodeAnswer } from '@app/shared/sms-countdown';
import { ValidTypeModel } from './login.models';

/** The server's side of password recovery: name the account, prove it with a code, set the password. */
@Injectable({ providedIn: 'root' })
export class PasswordRecoveryService {
  private readonly apiService = inject(ApiService);

  check(Name: string): Promise<{ ValidTypes?: ValidTypeModel[] } | null> {
    return this.act({ Name, Action: 'Check' });
  }

  sendCode(Name: string, ValidateType: string): Promise<SmsCodeAnswer> {
    const fields = { Method: 'ApiPasswordUrl-Home-SendCode', Data: { ValidateType, Name }, IsShowLoading: true };
    return this.apiService.getPromise(new RequestEntity({ ...startParameterFields(), ...fields }));
  }

  async verify(Name: string, ValidateType: string, ValidateValue: string): Promise<boolean> {
    return !!(await this.act({ Name, ValidateType, ValidateValue, Action: 'Valid' }));
  }

  async reset(Name: string, Password: string, SurePassword: string): Promise<void> {
    await this.act({ Name, Password, SurePassword, Action: 'Reset' });
  }

  private act<T>(Data: object): Promise<T> {
    return this.apiService.getPromiseData<T>(new RequestEntity({ Method: 'ApiPasswordUrl-Home-Action', Data }));
  }
}
