import { DestroyRef, Injectable, NgZone, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BehaviorSubject, Observable, fromEvent } from 'rxjs';
import { CancelledError } from '../async/cancelled-error';
import { userRequest } from '../async/shared-request';
import { Timers } from '../async/timers';
import { IdentityService } from '../identity/identity.service';
import { UserScope } from '../identity/user-scope';
import { countOf, parseJson } from '../models/base.models';
import { ApiService } from './api.service';
import { RequestEntity } from './request.entity';
import { NO_REDIRECT } from './requests';

const KEEP_ALIVE_PERIOD = 30_000;
const LONGEST_SILENCE = 60_000;

export interface SocketMessage {
  Type?: string;
  Count?: number;
  [field: string]: unknown;
}

export interface NotifyMessage {
  /** The account messages since the socket last opened, oldest first. */
  results?: SocketMessage[];
  msg?: SocketMessage;
  messageCount?: number;
}

/** The address that tells the server that the page is being closed. */
export function closeNoticeUrl(address: string): string {
  const url = new URL(address);
  url.pathname = url.pathname.replace(/\/wss?/, '/');
  url.search += `${url.search ? '&' : ''}IsCloseWebSocket=true`;
  return url.href;
}

/** Keeps one socket to the server open for the logged-in user. While the server is silent, the service sends requests instead. */
@Injectable({ providedIn: 'root' })
export class WebSocketService {
  private readonly apiService = inject(ApiService);
  private readonly identityService = inject(IdentityService);
  private readonly zone = inject(NgZone);
  private readonly keepAlive = new Timers();
  private readonly popMessage = new BehaviorSubject<NotifyMessage>({});
  private readonly isOk = new BehaviorSubject(true);
  private readonly countRequest = userRequest(() =>
    this.apiService.getPromise<{ Count?: number } | null>(
      new RequestEntity({ Method: 'ApiAccountUrl-Message-GetCount', ...NO_REDIRECT }),
    ),
  );
  private socket?: WebSocket;
  private address = '';
  private lastReplyAt = 0;

  constructor() {
    inject(UserScope).onChange(() => {
      this.disconnect();
      this.popMessage.next({});
    });
    inject(DestroyRef).onDestroy(() => this.disconnect());
    fromEvent(window, 'beforeunload')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.notifyClosing());
  }

  getNotifyMessageSource(): Observable<NotifyMessage> {
    return this.popMessage.asObservable();
  }

  getWebSocketIsOkSource(): Observable<boolean> {
    return this.isOk.asObservable();
  }

  /** Replaces the socket by one to this address, which the server has sent. Returns false if it can't be opened. */
  setWebSocket(address: string | null | undefined): boolean {
    this.disconnect();
    if (!address) return false;
    try {
      this.connect(address);
    } catch (error) {
      console.warn(error);
      return false;
    }
    this.address = address;
    this.lastReplyAt = Date.now();
    this.popMessage.value.results = [];
    this.zone.runOutsideAngular(() => this.keepAlive.every(KEEP_ALIVE_PERIOD, () => this.tick()));
    return true;
  }

  /** Asks for what the socket would have pushed. */
  executePullMessageHandle(): void {
    delete this.popMessage.value.results;
    this.checkForceLogout();
    void this.getMessageCount();
  }

  checkForceLogout(): void {
    void this.identityService.identityCheck();
  }

  async getMessageCount(): Promise<void> {
    if (!this.identityService.getIdentity()?.Ticket) return;
    try {
      this.notify({ messageCount: countOf((await this.countRequest.get()).Data?.Count) });
    } catch (reason) {
      if (!(reason instanceof CancelledError)) this.notify({ messageCount: 0 });
    }
  }

  private connect(address: string): void {
    const socket = new WebSocket(address.replace(/^http/, 'ws'));
    const isReconnecting = !!this.address;
    socket.onopen = () => {
      this.popMessage.value.results = [];
      this.zone.run(() => this.isOk.next(true));
      // After a long silence, `tick` reconnects without a keep-alive, so the server would have nothing to answer.
      if (isReconnecting) socket.send('');
    };
    socket.onmessage = ({ data }) => this.zone.run(() => this.receive(data));
    socket.onclose = () => this.zone.run(() => this.notify({}));
    this.socket = socket;
  }

  private receive(text: string): void {
    if (text === '') this.lastReplyAt = Date.now();
    const message = parseJson<SocketMessage>(text);
    if (message?.Type === 'AccountMessage') {
      this.notify({ results: [...(this.popMessage.value.results ?? []), message], msg: message });
    } else if (message?.Type === 'MessageCount' && message.Count != null) {
      this.notify({ messageCount: countOf(message.Count) });
    } else if (message?.Type === 'CheckForceLogout') {
      this.checkForceLogout();
    }
  }

  private tick(): void {
    const isSilent = Date.now() - this.lastReplyAt >= LONGEST_SILENCE;
    if (!isSilent && this.socket?.readyState === WebSocket.OPEN) return this.socket.send('');
    this.zone.run(() => {
      if (isSilent) this.executePullMessageHandle();
      if (this.socket?.readyState !== WebSocket.CLOSED) this.isOk.next(false);
      this.closeSocket();
      this.connect(this.address);
    });
  }

  private notify(change: NotifyMessage): void {
    this.popMessage.next(Object.assign(this.popMessage.value, change));
  }

  private notifyClosing(): void {
    if (!this.address) return;
    fetch(closeNoticeUrl(this.address), { keepalive: true, mode: 'no-cors' }).catch(() => undefined);
    this.closeSocket();
  }

  private disconnect(): void {
    this.keepAlive.cancelAll();
    this.closeSocket();
    this.address = '';
  }

  private closeSocket(): void {
    if (!this.socket) return;
    this.socket.onmessage = null;
    this.socket.close();
  }
}
