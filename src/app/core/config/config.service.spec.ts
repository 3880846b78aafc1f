import { TestBed } from '@angular/core/testing';
import { fakeApi, networkFailure } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { AppHelper } from '../app-helper/app-helper';
import { IdentityService } from '../identity/identity.service';
import { ConfigService } from './config.service';

const GET = 'ApiHomeUrl-Router-Get';

describe('ConfigService', () => {
  it('returns the built-in pictures while the server fails, and then sends one request for each login', async () => {
    logInAs();
    const api = fakeApi({ [GET]: networkFailure });
    const service = TestBed.inject(ConfigService);
    expect(await service.getConfigAsync()).toMatchObject({
      Status: false,
      DefaultImageUrl: AppHelper.getDefaultAvatar(),
    });

    fakeApi({ [GET]: () => ({ LogoImageUrl: 'logo.png' }) });
    await service.getConfigAsync();
    expect(await service.getConfigAsync()).toMatchObject({ Status: true, LogoImageUrl: 'logo.png' });
    expect(api.sent(GET)).toHaveLength(2);

    TestBed.inject(IdentityService).removeIdentity();
    await service.getConfigAsync();
    expect(api.sent(GET)).toHaveLength(3);
  });
});
