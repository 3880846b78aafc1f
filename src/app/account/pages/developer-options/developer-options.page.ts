import { Component } from '@angular/core';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { AppConfig } from '@app/core/config/app-config';
import { isDebugConsoleOpen, showDebugConsole } from '@app/core/start/debug-console';
import { PAGE_CONTROLS } from '@app/shared/page-controls';

/** Switches for debugging on a phone. */
@Component({
  selector: 'app-developer-options',
  templateUrl: './developer-options.page.html',
  imports: [PAGE_CONTROLS, IonToggle],
})
export class DeveloperOptionsPage {
  protected readonly isDebugConsoleOpen = isDebugConsoleOpen;
  protected readonly showDebugConsole = showDebugConsole;
  protected readonly isLogOnAtFirst = !AppConfig.production;
  protected readonly currentVersion = AppHelper.getHcpVersion();

  protected onLogChange(isOn: boolean): void {
    const output = window.console;
    output.log = isOn ? output.info : () => undefined;
  }

  /** The current login stays valid, because its ticket is also a start parameter. */
  protected onClearTicket(): void {
    const name = AppHelper.getTicketName();
    AppHelper.setStorage(name, '');
    AppHelper.removeCookie(name);
    AppHelper.alert('清空成功，请杀死应用进程，重新进入应用');
  }
}
