import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { OrderChanges } from '@app/core/async/order-changes';
import { fakeApi, later, refusal } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { render, settle } from '@testing/render';
import { MessageService } from './message.service';

@Component({ template: '<dialog open></dialog>' })
class Dialog {}

let payment = later();
const goTo = (url: string) => TestBed.inject(Router).navigateByUrl(url);

describe('MessageService', () => {
  it.each(['Read', 'Remove'] as const)(
    '%s sends no request for an empty list, and shows why a request was refused',
    async (name) => {
      const method = `ApiAccountUrl-Message-${name}`;
      const [api, dialogs] = [fakeApi({ [method]: () => refusal('系统繁忙') }), fakeDialogs()];
      const service = TestBed.inject(MessageService);
      expect([await service[name]([]), await service[name](['1', '2'])]).toEqual([true, false]);
      expect([api.sent(method), dialogs.alerts]).toEqual([[{ Id: '1,2' }], ['系统繁忙']]);
    },
  );

  it('marks the messages that link to a page of the app', async () => {
    fakeApi({ 'ApiAccountUrl-Message-Show': () => [{ Url: '/?APP_PATH=x' }, { Url: '/x' }, {}] });
    const messages = await TestBed.inject(MessageService).loadMoreMessages();
    expect(messages.map((message) => message.Isshowbtn)).toEqual([true, false, undefined]);
  });

  it('emits each new message once, polls less often without one, continues after a failure, and can be stopped', async () => {
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] });
    const old = { Id: '0', InsertTime: '2020-01-01 08:00:00' };
    const answers = [old, { Id: '1' }, { Id: '1' }, undefined, { Id: '2' }, { Id: '3' }];
    const api = fakeApi({ 'ApiAccountUrl-Message-Pop': () => answers.shift() ?? refusal('系统繁忙') });
    const service = TestBed.inject(MessageService);
    const seen: string[] = [];
    service.getMessage().subscribe((message) => message && seen.push(message.Id));
    service.autoPopMessages();
    for (let poll = 0; poll < 12; poll++) {
      if (poll === 11) service.stopPopping();
      vi.advanceTimersByTime(15_000);
      await settle();
    }
    expect([seen, api.sent('ApiAccountUrl-Message-Pop').length]).toEqual([['1', '2'], 5]);
  });

  it.each<[string, () => unknown, () => unknown]>([
    ['a web page is in front', () => goTo('/open-url?url=https://a.example'), () => goTo('/tabs/my')],
    ['a booking has just ended', () => goTo('/checkout-success_df'), () => goTo('/tabs/my')],
    ['a dialog is open', () => render(Dialog), () => document.querySelector('dialog')?.remove()],
    [
      'a payment is running',
      () => void TestBed.inject(OrderChanges).track(payment.promise),
      () => payment.resolve(true),
    ],
  ])('while %s, requests no message, and emits a pending one only afterwards', async (_, begin, end) => {
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    logInAs();
    payment = later();
    const answer = later();
    const api = fakeApi({ 'ApiAccountUrl-Message-Pop': () => answer.promise });
    const service = TestBed.inject(MessageService);
    const seen: string[] = [];
    service.getMessage().subscribe((message) => message && seen.push(message.Id));
    service.autoPopMessages();
    const poll = async () => {
      vi.advanceTimersByTime(15_000);
      await settle();
    };
    await poll();
    await begin();
    answer.resolve({ Id: '1' });
    await settle();
    await poll();
    expect([seen, api.sent('ApiAccountUrl-Message-Pop').length]).toEqual([[], 1]);
    await end();
    await settle();
    await poll();
    expect([seen, api.sent('ApiAccountUrl-Message-Pop').length]).toEqual([['1'], 1]);
  });

  it('finds a message by its ID on any page, and stops after the last page', async () => {
    const pages = [[{ Id: '9' }], [{ Id: 8 }]];
    fakeApi({ 'ApiAccountUrl-Message-Show': ({ PageIndex }) => pages[PageIndex] ?? [] });
    const service = TestBed.inject(MessageService);
    expect([await service.findMessage('8'), await service.findMessage('7')]).toEqual([{ Id: 8 }, undefined]);
  });

  it('returns no messages if a request fails', async () => {
    const service = TestBed.inject(MessageService);
    expect([await firstValueFrom(service.getMsgCount()), await service.loadMoreMessages()]).toEqual([0, []]);
  });
});
