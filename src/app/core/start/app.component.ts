import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { IonApp } from '@ionic/angular/ion-app';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { AppHelper } from '../app-helper/app-helper';
import { ConfigService } from '../config/config.service';

/** The root of every screen: opens the first page and holds what lies above all pages. */
@Component({
  selector: 'app-root',
  template: `
    <ion-app>
      <ion-router-outlet />
      <input id="file" type="file" hidden />
    </ion-app>
  `,
  imports: [IonApp, IonRouterOutlet],
})
export class AppComponent {
  private readonly router = inject(Router);

  constructor() {
    inject(ConfigService);
    this.router.setUpLocationChangeListener();
    this.initializeApp();
  }

  private async initializeApp(): Promise<void> {
    const path = AppHelper.getQueryString('path') || location.hash.slice(1);
    const unloginPath = AppHelper.getQueryString('unloginpath');
    const ticket = AppHelper.getTicket();
    if (!ticket && unloginPath) return this.jumpToRoute(unloginPath);
    if ((ticket || path) && AppHelper.getQueryString('unroutehome') !== 'true') {
      await this.jumpToRoute(AppHelper.getQueryString('routehome'));
    }
    await this.jumpToRoute(path);
  }

  private async jumpToRoute(path: string): Promise<void> {
    await this.router.navigate([AppHelper.getRoutePath(path)]);
  }
}
