import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { fakeApi, refusal } from '@testing/fake-api';
import { fakeDialogs } from '@testing/fakes';
import { settle } from '@testing/render';
import { MessageService } from './message.service';

describe('MessageService', () => {
  it.each(['Read', 'Remove'] as const)('%s sends nothing for no message, and tells of a refusal', async (name) => {
    const method = `ApiAccountUrl-Message-${name}`;
    const [api, dialogs] = [fakeApi({ [method]: () => refusal('系统繁忙') }), fakeDialogs()];
    const service = TestBed.inject(MessageService);
    expect([await service[name]([]), await service[name](['1', '2'])]).toEqual([true, false]);
    expect([api.sent(method), dialogs.alerts]).toEqual([[{ Id: '1,2' }], ['系统繁忙']]);
  });

  it('marks the messages that lead to a page of the app', async () => {
    fakeApi({ 'ApiAccountUrl-Message-Show': () => [{ Url: '/?APP_PATH=x' }, { Url: '/x' }, {}] });
    const messages = await TestBed.inject(MessageService).loadMoreMessages();
    expect(messages.map((message) => message.Isshowbtn)).toEqual([true, false, undefined]);
  });

  it('pops up each message once, outlasts a failure, and ends when told', async () => {
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    const answers = [{ Id: '1' }, { Id: '1' }, undefined, { Id: '2' }, { Id: '3' }];
    fakeApi({ 'ApiAccountUrl-Message-Pop': () => answers.shift() ?? refusal('系统繁忙') });
    const service = TestBed.inject(MessageService);
    const seen: string[] = [];
    service.getMessage().subscribe((message) => message && seen.push(message.Id));
    service.autoPopMessages();
    for (let poll = 0; poll < 5; poll++) {
      if (poll === 4) service.stopPopping();
      vi.advanceTimersByTime(15_000);
      await settle();
    }
    expect(seen).toEqual(['1', '2']);
  });

  it('finds a message by its id, however old, and ends where there are no more', async () => {
    const pages = [[{ Id: '9' }], [{ Id: 8 }]];
    fakeApi({ 'ApiAccountUrl-Message-Show': ({ PageIndex }) => pages[PageIndex] ?? [] });
    const service = TestBed.inject(MessageService);
    expect([await service.findMessage('8'), await service.findMessage('7')]).toEqual([{ Id: 8 }, undefined]);
  });

  it('takes a failure for no messages', async () => {
    const service = TestBed.inject(MessageService);
    expect([await firstValueFrom(service.getMsgCount()), await service.loadMoreMessages()]).toEqual([0, []]);
  });
});
