import { Directive, OnInit, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { Submission } from '@app/core/async/submission';
import { AppConfig } from '@app/core/config/app-config';
import { LangService } from '@app/core/language/lang.service';
import { injectOpenPage } from '@app/core/routing/open-page';
import { ThemeService } from '@app/core/theme/theme.service';
import { LoginService } from '@app/login/login.service';
import { TtsService } from '../../tts.service';
import { AccountSettingTexts } from './account-setting.texts';

const LANGUAGES = [
  { text: 'English', code: 'en' },
  { text: '中文', code: '' },
];

/** The settings of the app on this device. */
@Directive()
export abstract class AccountSettingBasePage implements OnInit {
  abstract readonly langOpt: AccountSettingTexts;

  private readonly router = inject(Router);
  private readonly actionSheets = inject(ActionSheetController);
  private readonly langService = inject(LangService);
  private readonly loginService = inject(LoginService);
  private readonly themeService = inject(ThemeService);
  private readonly ttsService = inject(TtsService);
  private readonly choosingLanguage = new Submission();
  private readonly openPage = injectOpenPage();

  readonly entries = AppConfig.accountSetting;
  readonly mode = toSignal(this.themeService.getModeSource());
  readonly isSpeechOn = this.ttsService.getEnabled();
  /** Empty outside the app shell. */
  appVersion = '';

  ngOnInit(): void {
    void this.getVersion();
  }

  accountSecurityPage(): void {
    this.openPage('account-security');
  }

  onToggleDarkMode(isDark: boolean): void {
    const mode = isDark ? 'dark' : 'light';
    void this.themeService.cachePreferanceMode(mode);
    this.themeService.setModeSource(mode);
  }

  onLanguageSettings(): Promise<void> {
    return this.choosingLanguage.run(async () => {
      const language = await this.askForLanguage();
      if (language === undefined) return;
      this.langService.setLang(language);
      await this.reloadPage();
    });
  }

  onTts(isOn: boolean): void {
    this.ttsService.setEnabled(isOn);
    if (isOn) void this.ttsService.speak('语音播报已开启');
  }

  logout(): Promise<void> {
    return this.loginService.logout();
  }

  private async getVersion(): Promise<void> {
    if (AppHelper.isApp()) this.appVersion = await AppHelper.getAppVersion().catch(() => '');
  }

  private async askForLanguage(): Promise<string | undefined> {
    const current = this.langService.isEn ? 'en' : '';
    const choices = LANGUAGES.map(({ text, code }) => ({
      text,
      data: { code },
      ...(code === current && { role: 'selected' }),
    }));
    const buttons = [...choices, { text: this.langOpt.cancel, role: 'cancel' }];
    const sheet = await this.actionSheets.create({ cssClass: 'notranslate', buttons });
    await sheet.present();
    return (await sheet.onWillDismiss<{ code: string }>()).data?.code;
  }

  private async reloadPage(): Promise<void> {
    await this.openPage(this.router.url, undefined, { replaceUrl: true });
    this.langService.translate();
  }
}
