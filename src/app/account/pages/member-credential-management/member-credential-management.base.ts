import { DestroyRef, Directive, OnInit, ViewChild, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Params } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import eyeOffOutline from '@icons/eye-off-outline.svg';
import eyeOutline from '@icons/eye-outline.svg';
import { copyOf } from '@app/core/api/nulls';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { Submission } from '@app/core/async/submission';
import { AppConfig } from '@app/core/config/app-config';
import { addIcons } from '@app/core/icons';
import { UserScope } from '@app/core/identity/user-scope';
import { LanguageHelper } from '@app/core/language/language-helper';
import { CanComponentDeactivate } from '@app/core/routing/can-deactivate.guard';
import { watchKeyboard } from '@app/core/shell';
import { BackButtonComponent } from '@app/shared/components/back-button/back-button.component';
import { UnsavedChanges } from '@app/shared/unsaved-changes';
import { CredentialsComponent } from '@app/tmc/components/credentials/credentials.component';
import { MemberService } from '@app/tmc/member.service';
import { maskNumber } from '@app/tmc/member/credential-rules';
import { CredentialsEntity, CredentialsType, fullName } from '@app/tmc/models/credential.models';
import { StaffService } from '@app/tmc/staff.service';
import { CredentialHandOver } from '../../credentials/credential-hand-over';
import { credentialManagementTexts } from './member-credential-management.texts';

addIcons({ eyeOffOutline, eyeOutline });

const newCredential = (): CredentialsEntity => ({
  Id: AppHelper.uuid(),
  isAdd: true,
  Gender: 'M',
  Type: CredentialsType.IdCard,
  Country: 'CN',
  showCountry: { Code: 'CN', Name: '中国' },
  IssueCountry: 'CN',
  showIssueCountry: { Code: 'CN', Name: '中国' },
});

/** Shows, changes or deletes one of the user's identity documents, or takes a new one. */
@Directive()
export abstract class MemberCredentialManagementBasePage implements OnInit, CanComponentDeactivate {
  abstract readonly langOpt: typeof credentialManagementTexts.chinese;

  private readonly route = inject(ActivatedRoute);
  private readonly navController = inject(NavController);
  private readonly destroyRef = inject(DestroyRef);
  private readonly memberService = inject(MemberService);
  private readonly staffService = inject(StaffService);
  private readonly typed = new UnsavedChanges();
  private isFromConformCredentials = false;
  @ViewChild(BackButtonComponent) private backButton?: BackButtonComponent;
  @ViewChild(CredentialsComponent) private form?: CredentialsComponent;

  readonly appTitle = AppConfig.appTitle;
  readonly submission = new Submission();
  readonly canMaskNumber: boolean = true;
  readonly canDeleteInForm: boolean = false;
  protected readonly fullName = fullName;
  /** The document as the server has it; none while a new one is entered. */
  stored = inject(CredentialHandOver).take();
  /** The record that the form changes: a new document, or a copy of the stored one. */
  modifyCredential?: CredentialsEntity;
  isShowAgreement = false;
  isAgreed = false;
  isKeyBoardShow = false;
  eyeOn = true;

  constructor() {
    this.destroyRef.onDestroy(watchKeyboard((isShown) => (this.isKeyBoardShow = isShown)));
    inject(UserScope).onChange(() => {
      this.stored = undefined;
      this.edit();
    });
  }

  ngOnInit(): void {
    this.route.queryParams.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((query) => void this.onEnter(query));
    void this.askForAgreement();
  }

  ionViewDidEnter(): void {
    if (this.stored || this.modifyCredential) return;
    void this.navController.navigateBack([AppHelper.getRoutePath('member-credential-list')]);
  }

  canDeactivate(): Promise<boolean> {
    return this.typed.mayGo();
  }

  onEdit(stored: CredentialsEntity): void {
    this.edit(Object.assign(copyOf(stored), { isModified: true }));
  }

  onSave(credential: CredentialsEntity): Promise<void> {
    return this.submission.run(async () => {
      // Asks again, because the user may tap the button before the first response arrives.
      if ((await this.askForAgreement()) && !this.isAgreed) throw '请阅读并同意以下内容';
      await (credential.isAdd ? this.add(credential) : this.modify(credential));
    });
  }

  onRemove(credential: CredentialsEntity): Promise<void> {
    return this.submission.run(async () => {
      if (!(await AppHelper.confirm(LanguageHelper.getConfirmDeleteTip()))) return;
      if (!credential.isAdd) await this.memberService.removeCredentials(credential);
      this.edit();
      if (!credential.isAdd) await this.leave();
    });
  }

  private async onEnter(query: Params): Promise<void> {
    this.isFromConformCredentials = query['fromConformCredentials'] === 'true';
    if (query['addNew'] !== 'true') return;
    if (!this.typed.areAny || (await AppHelper.confirm('放弃当前修改？'))) this.edit(newCredential());
  }

  private edit(credential?: CredentialsEntity): void {
    this.modifyCredential = credential;
    this.typed.follow(credential);
  }

  private async askForAgreement(): Promise<boolean> {
    return (this.isShowAgreement = await this.staffService.isSelfBookType(false));
  }

  private async add(credential: CredentialsEntity): Promise<void> {
    if (!(await this.form?.saveAdd())) return;
    credential.Id = await this.memberService.addCredentials(credential);
    this.showSaved(credential);
    await this.leave(this.isFromConformCredentials);
  }

  private async modify(credential: CredentialsEntity): Promise<void> {
    if (!(await this.form?.saveModify())) return;
    const answer = (await this.memberService.modifyCredentials(credential)) as { Message?: string } | null;
    this.showSaved(credential);
    if (answer?.Message) AppHelper.alert(answer.Message);
  }

  private showSaved(credential: CredentialsEntity): void {
    if (credential.Number !== this.stored?.Number) credential.HideNumber = maskNumber(credential.Number ?? '');
    this.stored = Object.assign(credential, { isAdd: false, isModified: false });
    this.edit();
  }

  private async leave(isForHome = false): Promise<void> {
    // The user may have gone back while the server worked.
    if (this.destroyRef.destroyed) return;
    await (isForHome ? this.navController.navigateBack('') : this.backButton?.popToPrePage());
  }
}
