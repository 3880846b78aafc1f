import { inject } from '@angular/core';
import { PassengerBookInfo } from '@app/booking/passengers/passenger-list';
import { IdentityService } from '@app/core/identity/identity.service';
import { CredentialsEntity } from '@app/tmc/models/credential.models';
import { StaffService } from '@app/tmc/staff.service';
import { TmcService } from '@app/tmc/tmc.service';

/** A self-booker who came without a document may have added one since: his entries get the first that will do. */
export function injectOwnDocument(willDo: (document: CredentialsEntity) => boolean = () => true) {
  const identityService = inject(IdentityService);
  const staffService = inject(StaffService);
  const tmcService = inject(TmcService);

  return async (entries: readonly PassengerBookInfo[]): Promise<void> => {
    const lacking = entries.filter(({ credential }) => !credential?.Number);
    const id = identityService.getIdentity()?.Id;
    if (!lacking.length || !id || !(await staffService.isSelfBookType())) return;
    const document = (await tmcService.getPassengerCredentials([id]))[id]?.find((one) => willDo(one));
    if (document) lacking.forEach((entry) => (entry.credential = { ...document }));
  };
}
