import { Component, Input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { textTable, localize } from '@app/core/language/text-table';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';

const copyTexts = textTable(
  {
    heading: '请在浏览器中打开',
    reason: '微信小程序不能打开此内容，请复制网址，到手机浏览器中打开。',
    blocked: '浏览器拦截了新窗口，请复制网址，在新窗口中打开。',
    address: '网址',
    copy: '复制网址',
    copied: '网址已复制',
    byHand: '请长按网址复制',
    close: '关闭',
  },
  {
    heading: 'Open it in a browser',
    reason: "WeChat's mini program can't open this. Copy the address and open it in your phone's browser.",
    blocked: 'Your browser has blocked the new window. Copy the address and open it in a new one.',
    address: 'Address',
    copy: 'Copy address',
    copied: 'Address copied',
    byHand: 'Press and hold the address to copy it',
    close: 'Close',
  },
);

/** Lets the user copy an address that cannot be opened here: in WeChat's mini program or in a portal's frame. */
@Component({
  selector: 'app-copy-address',
  template: `
    <h2>{{ langOpt.heading }}</h2>
    <p>{{ isInMini ? langOpt.reason : langOpt.blocked }}</p>
    <textarea
      #field
      class="notranslate"
      readonly
      rows="3"
      [attr.aria-label]="langOpt.address"
      [value]="address"
    ></textarea>
    <footer>
      <ion-button fill="outline" (click)="overlay.close()">{{ langOpt.close }}</ion-button>
      <ion-button (click)="copy(field)">{{ langOpt.copy }}</ion-button>
    </footer>
  `,
  styleUrl: './copy-address.component.scss',
  imports: [IonButton],
})
export class CopyAddressComponent {
  @Input() address = '';

  protected readonly langOpt = localize(copyTexts);
  protected readonly isInMini = AppHelper.isWechatMini();
  protected readonly overlay = injectOwnOverlay();

  protected copy(field: HTMLTextAreaElement): void {
    field.focus();
    field.setSelectionRange(0, field.value.length);
    // WeChat's web views may lack `navigator.clipboard`, or refuse it.
    const isCopied = document.execCommand('copy');
    AppHelper.toast(isCopied ? this.langOpt.copied : this.langOpt.byHand, 2000, 'bottom');
  }
}
