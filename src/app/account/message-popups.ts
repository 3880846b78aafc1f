import { ApplicationRef, ComponentRef, Injectable, createComponent, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { distinctUntilChanged, map } from 'rxjs';
import { isLoggedIn } from '@app/core/identity/identity.entity';
import { IdentityService } from '@app/core/identity/identity.service';
import { MessageComponent } from './components/message/message.component';
import { MessageModel, MessageService } from './message.service';

/** Shows new messages above every page while a user is logged in. It starts when it is first injected. */
@Injectable({ providedIn: 'root' })
export class MessagePopups {
  private readonly app = inject(ApplicationRef);
  private toast?: ComponentRef<MessageComponent>;

  constructor() {
    const messageService = inject(MessageService);
    inject(IdentityService)
      .getIdentitySource()
      .pipe(map(isLoggedIn), distinctUntilChanged(), takeUntilDestroyed())
      .subscribe((hasUser) => (hasUser ? messageService.autoPopMessages() : messageService.stopPopping()));
    messageService
      .getMessage()
      .pipe(takeUntilDestroyed())
      .subscribe((message) => this.show(message));
  }

  private show(message: MessageModel | undefined): void {
    if (message) this.toast ??= this.createToast();
    this.toast?.setInput('message', message);
  }

  private createToast(): ComponentRef<MessageComponent> {
    const toast = createComponent(MessageComponent, { environmentInjector: this.app.injector });
    this.app.attachView(toast.hostView);
    document.body.append(toast.location.nativeElement);
    return toast;
  }
}
