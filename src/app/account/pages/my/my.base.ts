import { DestroyRef, Directive, OnInit, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import airplane from '@icons/airplane.svg';
import bed from '@icons/bed.svg';
import briefcaseOutline from '@icons/briefcase-outline.svg';
import callOutline from '@icons/call-outline.svg';
import carSport from '@icons/car-sport.svg';
import chatbubbleEllipsesOutline from '@icons/chatbubble-ellipses-outline.svg';
import checkboxOutline from '@icons/checkbox-outline.svg';
import codeSlashOutline from '@icons/code-slash-outline.svg';
import idCardOutline from '@icons/id-card-outline.svg';
import listOutline from '@icons/list-outline.svg';
import megaphoneOutline from '@icons/megaphone-outline.svg';
import peopleOutline from '@icons/people-outline.svg';
import settingsOutline from '@icons/settings-outline.svg';
import train from '@icons/train.svg';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { LatestRequest } from '@app/core/async/latest-request';
import { Submission } from '@app/core/async/submission';
import { AppConfig } from '@app/core/config/app-config';
import { ConfigService } from '@app/core/config/config.service';
import { addIcons } from '@app/core/icons';
import { UserScope } from '@app/core/identity/user-scope';
import { injectOpenPage } from '@app/core/routing/open-page';
import { PageScope } from '@app/core/routing/page-scope';
import { addVersionToUrl } from '@app/core/routing/version-mark';
import { DISPLAYED_TABS, ProductItem, ProductItemType } from '@app/order/models/product-tabs';
import { MemberEntity, StaffEntity } from '@app/tmc/models/staff.models';
import { StaffService } from '@app/tmc/staff.service';
import { TmcService } from '@app/tmc/tmc.service';
import { MessageService } from '../../message.service';
import { isDeveloper } from './my-rules';
import { MyTexts } from './my.texts';

addIcons({
  briefcaseOutline,
  callOutline,
  chatbubbleEllipsesOutline,
  checkboxOutline,
  codeSlashOutline,
  idCardOutline,
  listOutline,
  megaphoneOutline,
  peopleOutline,
  settingsOutline,
});

const PRODUCT_ICONS: Partial<Record<ProductItemType, string>> = {
  [ProductItemType.plane]: airplane,
  [ProductItemType.hotel]: bed,
  [ProductItemType.train]: train,
  [ProductItemType.car]: carSport,
};

/** The user's own tab: profile, orders, and links to the account pages. */
@Directive()
export abstract class MyBasePage implements OnInit {
  abstract readonly langOpt: MyTexts;

  private readonly destroyRef = inject(DestroyRef);
  private readonly pageScope = inject(PageScope);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly messageService = inject(MessageService);
  private readonly staffService = inject(StaffService);
  private readonly tmcService = inject(TmcService);
  private readonly memberRequest = new LatestRequest();
  private readonly staffRequest = new LatestRequest();
  private readonly opening = new Submission();
  private readonly openPage = injectOpenPage();

  readonly config = toSignal(inject(ConfigService).getConfigSource());
  readonly products = DISPLAYED_TABS;
  readonly productIcons = PRODUCT_ICONS;
  readonly isTestBuild = AppConfig.mockProBuild;
  readonly hasApprovalEntry: boolean = true;
  member: MemberEntity | null = null;
  staff?: StaffEntity;
  avatar = '';
  unreadCount = 0;

  constructor() {
    inject(UserScope).onChange(() => this.forgetUser());
  }

  get isAgent(): boolean {
    return this.tmcService.isAgent;
  }

  ngOnInit(): void {
    this.route.queryParams.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(() => this.onEnter());
  }

  hasBusinessEntry(): boolean {
    return this.isTestBuild && !this.isAgent && !!this.staff?.StaffNumber;
  }

  isShowDeveloperOption(): boolean {
    return isDeveloper(this.member, this.staffService.staffCredentials);
  }

  onProductClick({ value }: ProductItem): void {
    this.openPage('order-list', { tabId: value });
  }

  goToMyDetail(): void {
    this.openPage('member-detail');
  }

  credentialManagement(): void {
    this.openPage('member-credential-list');
  }

  PendingTasks(): void {
    this.openPage('approval-task');
  }

  contactUs(): void {
    this.openPage('contact-us');
  }

  goToWorkflow(): void {
    this.openPage('workflow-list');
  }

  goBusiness(): void {
    this.openPage('business-list');
  }

  goInvitation(): void {
    this.router.navigate(['hr-invitation-list']);
  }

  goTomessageList(): void {
    this.openPage('message-list');
  }

  onSettings(): void {
    this.openPage('account-setting');
  }

  onDeveloper(): void {
    this.router.navigate(['developer-options']);
  }

  goToPage(bulletinType: string): Promise<void> {
    return this.opening.run(async () => {
      const tmc = await this.pageScope.keep(this.tmcService.getTmc());
      if (!tmc?.RegionTypeValue) throw this.langOpt.noRight;
      await this.openPage('bulletin-list', { bulletinType });
    });
  }

  private onEnter(): void {
    // The crop page stores in the route data whether it has uploaded a new avatar.
    this.load(!!AppHelper.getRouteData());
    AppHelper.setRouteData(false);
    this.staffRequest.run(
      () => this.staffService.getStaff(),
      (staff) => (this.staff = staff),
    );
    if (!this.isAgent) return;
    this.messageService
      .getMsgCount()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((count) => (this.unreadCount = count));
  }

  private load(hasNewAvatar: boolean): void {
    this.memberRequest.run(
      () => this.tmcService.getMemberDetail(),
      (member) => this.show(member, hasNewAvatar),
      () => this.show(null),
    );
  }

  private show(member: MemberEntity | null, hasNewAvatar = false): void {
    if (hasNewAvatar || member?.HeadUrl !== this.member?.HeadUrl) this.avatar = addVersionToUrl(member?.HeadUrl);
    this.member = member;
  }

  private forgetUser(): void {
    this.memberRequest.cancel();
    this.staffRequest.cancel();
    this.show(null);
    this.staff = undefined;
    this.unreadCount = 0;
  }
}
