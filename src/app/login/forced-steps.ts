import { Injectable, inject } from '@angular/core';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { UserScope } from '@app/core/identity/user-scope';
import { injectLazyOverlays } from '@app/core/overlay/lazy-overlays';

const isDemanded = (parameter: string) => AppHelper.getQueryParamers()[parameter] === 'true';

/** Opens the steps that the start link requires until they are completed. Each page removes its parameter when done. */
@Injectable({ providedIn: 'root' })
export class ForcedSteps {
  private readonly loadOverlays = injectLazyOverlays();
  private readonly userScope = inject(UserScope);
  private running?: Promise<void>;

  /** Resolves when no step is pending. Simultaneous calls share one run. */
  checkIfForceAction(): Promise<void> {
    this.running ??= this.walkSteps().finally(() => (this.running = undefined));
    return this.running;
  }

  private async walkSteps(): Promise<void> {
    // The home page may call this after a logout, when no user can complete a step.
    if (!AppHelper.getTicket()) return;
    // When the login ends, the steps must not open again above the login page.
    const isSameUser = this.userScope.mark();
    while (isSameUser() && isDemanded('IsForceBindMobile')) {
      const [{ AccountMobilePage }, overlays] = await Promise.all([
        import('@app/account/pages/account-mobile/account-mobile.page'),
        this.loadOverlays(),
      ]);
      if (isSameUser()) await overlays.openModal(AccountMobilePage, { isOpenAsModal: true });
    }
    while (isSameUser() && isDemanded('IsForceModifyPassword')) {
      const [{ AccountPasswordPage }, overlays] = await Promise.all([
        import('@app/account/pages/account-password/account-password.page'),
        this.loadOverlays(),
      ]);
      const inputs = { isOpenAsModal: true, isShowOldPassword: false };
      if (isSameUser() && (await overlays.openModal(AccountPasswordPage, inputs)) === 'forgetPassword') return;
    }
  }
}
