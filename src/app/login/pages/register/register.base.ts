import { DestroyRef, Directive, OnInit, ViewChild, inject } from '@angular/core';
import { startParameterFields } from '@app/core/api/request.entity';
import { LOADING, injectRequests } from '@app/core/api/requests';
import { explainUnknownOutcome } from '@app/core/api/explain-unknown-outcome';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { CancelledError } from '@app/core/async/cancelled-error';
import { Submission } from '@app/core/async/submission';
import { AppConfig } from '@app/core/config/app-config';
import { LanguageHelper } from '@app/core/language/language-helper';
import { BackButtonComponent } from '@app/shared/components/back-button/back-button.component';
import { SmsCountdown } from '@app/shared/sms-countdown';
import { PrivacyConsentComponent } from '../../components/privacy-consent/privacy-consent.component';
import { fetchCaptcha } from '../../components/slidvalidate/deferred-captcha.component';
import { injectGoOn } from '../../go-on';
import { LoginMethod } from '../../login.models';
import { LoginService } from '../../login.service';
import { loginFailedText } from '../../login.texts';
import { MiniProgram, WechatMiniMobile } from '../../mini-program';
import { RegisterTexts } from './register.texts';
import { RegisterForm, WechatMiniUser, registrationData } from './registration';

const MOBILE_REASON = '小程序需要获取你的手机号码来完成注册功能';

/** Creates an account from a mobile number and a password, and logs its owner in. */
@Directive()
export abstract class RegisterBasePage implements OnInit {
  abstract readonly langOpt: RegisterTexts;
  @ViewChild(PrivacyConsentComponent) consent?: PrivacyConsentComponent;
  @ViewChild(BackButtonComponent) backButton?: BackButtonComponent;

  readonly form: RegisterForm = { Mobile: '', MobileCode: '', Password: '', SurePassword: '' };
  readonly isShowPrivacy = AppConfig.isShowPrivacy;
  readonly isWechatMini = AppHelper.isWechatMini();
  readonly sms = new SmsCountdown();
  readonly submission = new Submission();
  isShowImageCode = false;
  isGetWechatMiniMobile = false;
  /** The server has refused these entries. They are not sent again without a change. */
  isRefused = false;

  private readonly destroyRef = inject(DestroyRef);
  private readonly requests = injectRequests();
  private readonly loginService = inject(LoginService);
  private readonly goOn = injectGoOn();
  private readonly miniProgram = new MiniProgram();
  private wechatMiniUser?: WechatMiniUser;
  private wechatMiniMobile?: WechatMiniMobile;

  get isCodeOk(): boolean {
    const { MobileCode, Password, SurePassword } = this.form;
    return !!MobileCode && !!Password && !!SurePassword && !this.isRefused;
  }

  async ngOnInit(): Promise<void> {
    if (this.isWechatMini) this.wechatMiniUser = await this.miniProgram.ask<WechatMiniUser>('login');
  }

  async useWechatMobile(): Promise<void> {
    this.isGetWechatMiniMobile = true;
    const query = `&description=${MOBILE_REASON}${this.wechatMiniUser ? '' : '&isLogin=true'}`;
    this.wechatMiniMobile = await this.miniProgram.ask<WechatMiniMobile>('phonenumber', query);
    // Without a number from WeChat, the user needs the form rows to type one.
    this.isGetWechatMiniMobile = !!this.wechatMiniMobile;
  }

  async showCaptcha(): Promise<void> {
    await fetchCaptcha();
    this.isShowImageCode = true;
  }

  onSlideEvent(isPassed: boolean): void {
    if (!isPassed) return;
    this.isShowImageCode = false;
    const data = { Mobile: this.form.Mobile };
    const fields = { ...startParameterFields(), ...LOADING };
    void this.sms.send(() => this.requests.envelope('ApiRegisterUrl-Home-SendMobileCode', data, fields));
  }

  register(): Promise<void> {
    return this.submission.run(async () => {
      if (this.consent?.demand() === false) return;
      const form = { ...this.form };
      if (form.Password !== form.SurePassword) throw LanguageHelper.TwicePasswordNotEqualTip();
      const data = registrationData(form, this.wechatMiniUser, this.wechatMiniMobile);
      const answer = await explainUnknownOutcome(() =>
        this.requests.envelope<{ Mobile?: string } | null>('ApiRegisterUrl-Home-RegisterMobile', data, LOADING),
      );
      this.isRefused = !answer.Status && !!answer.Message;
      if (!answer.Status) throw answer.Message || this.langOpt.failed;
      this.form.Mobile = answer.Data?.Mobile || form.Mobile;
      await this.login({ ...form, Mobile: this.form.Mobile });
    });
  }

  private async login({ Mobile, MobileCode, Password }: RegisterForm): Promise<void> {
    // The account exists now. If its first login fails, the user can try again on the login page, which knows the name.
    AppHelper.setStorage('loginname', Mobile);
    try {
      const identity = await this.loginService.login(LoginMethod.Password, { Data: { Name: Mobile, Password } });
      if (!identity?.Ticket) throw loginFailedText(LoginMethod.Password);
    } catch (reason) {
      if (!this.destroyRef.destroyed) await this.backButton?.popToPrePage();
      // The message first says that the registration has succeeded. Otherwise the user would register again.
      throw reason instanceof CancelledError
        ? reason
        : this.langOpt.notLoggedIn(AppHelper.getMsg(reason).replace(/[。.]$/, ''));
    }
    if (AppHelper.isApp()) void this.bindDevice(Mobile, this.isGetWechatMiniMobile ? '' : MobileCode);
    await this.goOn();
  }

  private async bindDevice(Mobile: string, MobileCode: string): Promise<void> {
    const DeviceNumber = await AppHelper.getDeviceId();
    if (!DeviceNumber) return;
    const data = { Mobile, MobileCode, DeviceNumber, DeviceName: await AppHelper.getDeviceName() };
    // If this fails, the next login offers the binding again.
    await this.requests.envelope('ApiPasswordUrl-Device-Bind', data).catch(() => null);
  }
}
