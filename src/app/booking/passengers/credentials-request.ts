import { inject } from '@angular/core';
import { userRequest } from '@app/core/async/shared-request';
import { CredentialsEntity } from '@app/tmc/models/credential.models';
import { TmcService } from '@app/tmc/tmc.service';

/** Asks for the documents of accounts, by account id. Callers share a request only when they ask for the same accounts. */
export function injectCredentialsRequest() {
  const tmcService = inject(TmcService);
  const request = userRequest((ids: string, isShowLoading: boolean) =>
    tmcService.getPassengerCredentials(ids.split(',').filter(Boolean), isShowLoading),
  );
  return (
    accountIds: readonly string[],
    isShowLoading = false,
  ): Promise<Partial<Record<string, CredentialsEntity[]>>> =>
    request.get([...new Set(accountIds)].sort().join(','), isShowLoading);
}
