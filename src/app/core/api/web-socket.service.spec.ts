import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { fakeApi } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { settle } from '@testing/render';
import { IdentityService } from '../identity/identity.service';
import { WebSocketService, closeNoticeUrl } from './web-socket.service';

const ADDRESS = 'https://ws.example/ws?ticket=a';
let sockets: FakeSocket[];
let isServerSilent: boolean;

class FakeSocket {
  static readonly OPEN = 1;
  static readonly CLOSED = 3;
  readyState = FakeSocket.OPEN;
  onopen?: () => void;
  onmessage?: (event: { data: string }) => void;

  constructor(readonly url: string) {
    sockets.push(this);
    setTimeout(() => this.onopen?.(), 1);
  }

  send(data: string) {
    if (!isServerSilent) this.onmessage?.({ data });
  }

  close() {
    this.readyState = FakeSocket.CLOSED;
  }
}

describe('WebSocketService', () => {
  const openSockets = () => sockets.filter(({ readyState }) => readyState === FakeSocket.OPEN);

  function connect() {
    sockets = [];
    isServerSilent = false;
    vi.useFakeTimers();
    vi.stubGlobal('WebSocket', FakeSocket);
    logInAs();
    fakeApi({ 'ApiAccountUrl-Message-GetCount': () => ({ Count: 7 }) });
    const service = TestBed.inject(WebSocketService);
    service.setWebSocket(ADDRESS);
    return { service, check: vi.spyOn(TestBed.inject(IdentityService), 'identityCheck').mockResolvedValue() };
  }

  it('polls and reconnects while the server is silent, and stops when it responds again', async () => {
    const { service, check } = connect();
    await vi.advanceTimersByTimeAsync(300_000);
    expect(sockets.map(({ url }) => url)).toEqual(['wss://ws.example/ws?ticket=a']);

    isServerSilent = true;
    await vi.advanceTimersByTimeAsync(90_000);
    await settle();
    expect(check).toHaveBeenCalledTimes(2);
    expect((await firstValueFrom(service.getNotifyMessageSource())).messageCount).toBe(7);

    isServerSilent = false;
    await vi.advanceTimersByTimeAsync(300_000);
    expect([sockets.length, openSockets().length]).toEqual([3, 1]);
  });

  it('handles the messages that it knows, even right after a poll', async () => {
    const { service, check } = connect();
    service.executePullMessageHandle();
    await settle();
    const texts = [
      '{"Type":"AccountMessage"}',
      '{"Type":"MessageCount","Count":0}',
      '{"Type":"MessageCount"}',
      '<',
      '{"Type":"CheckForceLogout"}',
    ];
    texts.forEach((data) => sockets[0].onmessage?.({ data }));
    const msg = { Type: 'AccountMessage' };
    expect(await firstValueFrom(service.getNotifyMessageSource())).toEqual({ results: [msg], msg, messageCount: 0 });
    expect(check).toHaveBeenCalledTimes(2);
  });

  it('keeps at most one socket open, and at logout closes it and clears its messages', async () => {
    const { service } = connect();
    service.setWebSocket(ADDRESS);
    expect(openSockets()).toHaveLength(1);
    openSockets()[0].onmessage?.({ data: '{"Type":"MessageCount","Count":3}' });
    TestBed.inject(IdentityService).removeIdentity();
    expect(await firstValueFrom(service.getNotifyMessageSource())).toEqual({});
    await vi.advanceTimersByTimeAsync(120_000);
    expect(openSockets()).toEqual([]);
  });

  it.each([
    [ADDRESS, 'https://ws.example/?ticket=a&IsCloseWebSocket=true'],
    ['http://a.example/wss', 'http://a.example/?IsCloseWebSocket=true'],
  ])('tells the server of %s at %s that the page is closing', (address, url) =>
    expect(closeNoticeUrl(address)).toBe(url),
  );
});
