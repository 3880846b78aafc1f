import { inject } from '@angular/core';
import { PassengerBookInfo } from '@app/booking/passengers/passenger-list';
import { IdentityService } from '@app/core/identity/identity.service';
import { CredentialsEntity } from '@app/tmc/models/credential.models';
import { StaffService } from '@app/tmc/staff.service';
import { TmcService } from '@app/tmc/tmc.service';

/** Gives a self-booker's entries without a document the first suitable one, which the user may have added since. */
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
