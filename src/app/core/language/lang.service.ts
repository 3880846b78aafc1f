import { Injectable, Injector, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { BehaviorSubject, Observable } from 'rxjs';
import { AppHelper } from '../app-helper/app-helper';
import { Timers } from '../async/timers';
import { AppConfig } from '../config/app-config';
import { isLoggedIn } from '../identity/identity.entity';
import { IdentityService } from '../identity/identity.service';
import { basePath, normalizePath } from '../routing/paths';
import { variantOf } from '../routing/route-paths';
import type { PageTranslator } from './page-translator';

/** Holds and switches the language. While a user works in English, it has the remaining Chinese texts translated. */
@Injectable({ providedIn: 'root' })
export class LangService {
  private readonly router = inject(Router);
  private readonly injector = inject(Injector);
  private readonly identityService = inject(IdentityService);
  private readonly timers = new Timers();
  private readonly language = new BehaviorSubject('cn');
  private translator?: PageTranslator;

  constructor() {
    this.language.subscribe(() => (document.documentElement.lang = this.isEn ? 'en' : 'zh-CN'));
    if (!AppConfig.isEnableTranslate) return;
    this.identityService
      .getIdentitySource()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.translate());
  }

  get isEn(): boolean {
    return AppHelper.getStyle().toLowerCase() === 'en' || this.getLang() === 'en';
  }

  /** Not the opposite of `isEn`: both hold for the style "en" without a language. */
  get isCn(): boolean {
    return [AppHelper.getStyle().toLowerCase(), this.getLang()].some((value) => !value || value === 'cn');
  }

  /** "en" for English, the empty text for Chinese. The page style changes with it. */
  setLang(language = AppConfig.defaultStyle): void {
    AppHelper.setStyle(language);
    AppHelper.setStorage('language', language);
    if (AppHelper.getQueryParamers()['language']) AppHelper.setQueryParamers('language', language);
    this.language.next(language);
  }

  getLang(): string {
    return AppHelper.getLanguage();
  }

  getLangSource(): Observable<string> {
    return this.language.asObservable();
  }

  /** Applies the language to the current page. */
  translate(): void {
    this.timers.cancelAll();
    const isUserKnown = isLoggedIn(this.identityService.getIdentity());
    if (isUserKnown && this.isEn) this.startTranslator();
    else this.translator?.stop();
    if (!this.isEn) this.translator?.bringBackChinese();
    if (!isUserKnown) this.timers.after(0, () => this.reopenInStyle());
  }

  private startTranslator(): void {
    import('./page-translator').then(
      ({ PageTranslator }) =>
        this.timers.after(0, () => {
          if (!this.isEn || !isLoggedIn(this.identityService.getIdentity())) return;
          this.translator = this.injector.get(PageTranslator);
          this.translator.start();
        }),
      (error) => console.warn(error),
    );
  }

  private reopenInStyle(): void {
    // This must not cancel a running navigation, such as the one to the login page after a logout.
    if (this.router.currentNavigation()) return;
    const { url, config } = this.router;
    const path = variantOf(config, url) ?? basePath(url);
    if (path === normalizePath(url)) return;
    this.router.navigate([`/${path}`], { queryParamsHandling: 'preserve', replaceUrl: true });
  }
}
