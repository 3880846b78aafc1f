import { Directive, ElementRef, HostListener, Input, OnChanges, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, skip } from 'rxjs';
import { AppHelper } from '../app-helper/app-helper';
import { LatestRequest } from '../async/latest-request';
import { isLoggedIn } from '../identity/identity.entity';
import { IdentityService } from '../identity/identity.service';
import { AuthorizeService } from './authorize.service';

export interface AuthorityOptions {
  /** Alerted when a user without the authority taps the element. */
  alterTextWhenClick?: string;
  /** Show the element in `textColor` instead of hiding it. */
  isShadeText?: boolean;
  textColor?: string;
}

/** Hides or greys its element if the user does not have the named authority, and also until the server has answered. */
@Directive({ selector: '[appAuthority]' })
export class AuthorityDirective implements OnChanges {
  @Input() appAuthority = '';
  @Input() options?: AuthorityOptions;

  private readonly authorizeService = inject(AuthorizeService);
  private readonly style = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.style;
  private readonly ownStyle = { display: this.style.display, color: this.style.color };
  private readonly check = new LatestRequest();

  constructor() {
    // The element may stay on a page while an agent changes company.
    inject(IdentityService)
      .getIdentitySource()
      .pipe(skip(1), filter(isLoggedIn), takeUntilDestroyed())
      .subscribe(() => this.ngOnChanges());
  }

  ngOnChanges(): void {
    if (!this.appAuthority) return;
    this.show(false);
    this.check.run(
      () => this.isHeld(),
      (isHeld) => this.show(isHeld),
    );
  }

  @HostListener('click')
  async onClick(): Promise<void> {
    const text = this.options?.alterTextWhenClick;
    if (text && !(await this.isHeld())) await AppHelper.alert(text);
  }

  private isHeld(): Promise<boolean> {
    return this.authorizeService.checkAuthority(this.appAuthority).catch(() => false);
  }

  private show(isHeld: boolean): void {
    const withoutAuthority = this.options?.isShadeText ? { color: this.options.textColor } : { display: 'none' };
    Object.assign(this.style, this.ownStyle, isHeld ? {} : withoutAuthority);
  }
}
