import { EnvironmentInjector, inject } from '@angular/core';
import { IdentityService } from '@app/core/identity/identity.service';

/** Gives a function that asks for what the home tab's tiles need, so that it travels while the tab is being built. */
export function injectAskRightsAhead(): () => void {
  const injector = inject(EnvironmentInjector);
  const identityService = inject(IdentityService);
  const ask = async () => {
    const { HrId, TmcId } = identityService.getIdentity()?.Numbers ?? {};
    if (!HrId || !TmcId) return;
    const company = injector.get((await import('@app/tmc/company/company-context')).CompanyContext);
    await Promise.all([company.getTmc(), company.getAgent()]);
  };
  // The tab asks again for what has failed here.
  return () => void ask().catch(() => undefined);
}
