import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { LatestRequest } from '@app/core/async/latest-request';
import { Submission } from '@app/core/async/submission';
import { AppConfig } from '@app/core/config/app-config';
import { localize } from '@app/core/language/text-table';
import { PointsOffer } from '@app/tmc/models/home.models';
import { orElse } from '@app/core/api/requests';
import { PageScope } from '@app/core/routing/page-scope';
import { TmcService } from '@app/tmc/tmc.service';
import { tmcHomeTexts } from '../tmc-home.texts';

export const SIGN_IN_POINTS = 20;

/** The offers of the agency's points mall, and the daily sign-in that earns points. */
export class PointsMall {
  hasShop = false;
  exchangeList: PointsOffer[] = [];
  isRegister = true;
  isCanDailySigned = true;

  private readonly pageScope = inject(PageScope);
  private readonly router = inject(Router);
  private readonly tmcService = inject(TmcService);
  private readonly requests = {
    shop: new LatestRequest(),
    offers: new LatestRequest(),
    signState: new LatestRequest(),
  };
  private readonly submission = new Submission();

  constructor(private readonly isInFront: () => boolean) {}

  /** Does nothing if the shop is already known to exist. */
  load(): void {
    if (this.hasShop) return;
    this.requests.shop.run(
      () => this.tmcService.getAgent(),
      (agent) => {
        this.hasShop = !!agent?.HasShop;
        if (!this.hasShop || !this.tmcService.checkShouldAndHasSelectTmc()) return;
        this.checkIfCanDailySigned();
        this.integral();
      },
    );
  }

  clear(): void {
    Object.values(this.requests).forEach((request) => request.cancel());
    this.hasShop = false;
    this.exchangeList = [];
    this.isRegister = this.isCanDailySigned = true;
  }

  onRedeemNow(): Promise<void> {
    return this.whenOpen(async () => {
      const link = await this.pageScope.keep(this.tmcService.getLogin().catch(orElse('')));
      const isInBrowser = !AppHelper.isApp();
      await AppHelper.jump(this.router, link, { isShowFabButton: isInBrowser, isHideTitle: isInBrowser });
    });
  }

  onSignIn(): Promise<void> {
    return this.whenOpen(async () => {
      if (!this.hasShop || !this.isCanDailySigned) return;
      const signing = this.tmcService.getSign({ Amount: SIGN_IN_POINTS, Name: '手机' });
      const { Status, Data, Message } = await firstValueFrom(signing);
      const isSigned = !!(Status && Data);
      this.isCanDailySigned = !isSigned;
      if (!Message) return;
      if (isSigned) AppHelper.toast(Message, 2000, 'middle');
      else await AppHelper.alert(Message);
    });
  }

  // The mall is not released yet. Only test builds can open it.
  private whenOpen(work: () => Promise<void>): Promise<void> {
    return this.submission.run(() =>
      AppConfig.mockProBuild ? work() : AppHelper.alert(localize(tmcHomeTexts).comingSoon),
    );
  }

  private integral(): void {
    this.requests.offers.run(
      () => this.tmcService.getIntegral({ Tag: '热卖', PageSize: 20 }),
      (offers) => (this.exchangeList = offers ?? []),
    );
  }

  private checkIfCanDailySigned(): void {
    this.requests.signState.run(
      () => this.tmcService.checkIfCanDailySigned(),
      (state) => {
        this.isRegister = state?.isRegister !== false;
        this.isCanDailySigned = !!(state?.isRegister && state.isCanSign);
      },
      (reason) => this.isInFront() && AppHelper.alert(reason),
    );
  }
}
