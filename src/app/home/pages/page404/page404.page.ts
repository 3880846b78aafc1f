import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { IdentityService } from '@app/core/identity/identity.service';
import { textTable, localize } from '@app/core/language/text-table';
import { injectOpenPage } from '@app/core/routing/open-page';
import { PAGE_CONTROLS } from '@app/shared/page-controls';

const page404Texts = textTable(
  { title: '页面未找到', before: '当前路由', after: '未找到对应的页面' },
  { title: 'Page not found', before: 'The address', after: 'leads to no page' },
);

/** Shows an unknown address until it is clear whether to open the home page or the login page. */
@Component({
  selector: 'app-page404',
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-title>{{ langOpt.title }}</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content fixedSlotPlacement="before">
      <div class="ui-foothills" slot="fixed"></div>
      <div class="ui-empty">
        <p>
          {{ langOpt.before }} <code>{{ url }}</code> {{ langOpt.after }}
        </p>
      </div>
    </ion-content>
  `,
  styles: 'code { color: var(--ion-color-danger); overflow-wrap: anywhere }',
  imports: [PAGE_CONTROLS],
})
export class Page404Page {
  private readonly openPage = injectOpenPage();
  private readonly router = inject(Router);
  private readonly identityService = inject(IdentityService);

  readonly langOpt = localize(page404Texts);
  readonly url = this.router.url;

  async ionViewWillEnter(): Promise<void> {
    const identity = await this.identityService.getIdentityAsync();
    if (this.router.url !== this.url) return;
    if (!identity?.Ticket) AppHelper.setToPageAfterAuthorize({ path: '' });
    await this.openPage(identity?.Ticket ? '' : 'login', undefined, { replaceUrl: true });
  }
}
