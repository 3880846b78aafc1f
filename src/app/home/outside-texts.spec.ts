import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { page } from 'vitest/browser';
import { MessageModel, MessageService } from '@app/account/message.service';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { BackButtonComponent } from '@app/shared/components/back-button/back-button.component';
import { isServerItself } from '@app/shared/links/own-server';
import { WorkflowListPage } from '@app/travel/pages/workflow-list/workflow-list.page';
import { fakeApi } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { render, settle } from '@testing/render';
import { appenTicket } from './pages/message-detail/message-address';
import { MessageDetailPage } from './pages/message-detail/message-detail.page';
import { OpenUrlPage } from './pages/open-url/open-url.page';
import { kindOf } from './pages/scan-result/scanned-text';
import { processLinks } from './pages/view-bulletin-detail/notice-links';
import { ViewDetailPage } from './pages/view-bulletin-detail/view-bulletin-detail.page';

const OWN = 'https://app.example';
const link = (address: string) => `<a href="${address}">${address}</a>`;

describe('external texts and addresses', () => {
  beforeEach(() => {
    vi.spyOn(AppHelper, 'getApiUrl').mockReturnValue(OWN);
    AppHelper.setTicket('T1');
  });

  it.each([
    'http://app.example/a',
    'https://app.example.evil.example/a',
    'https://app.example@evil.example/a',
    'https://evil.example\\@app.example/a',
    'javascript://app.example/%0aalert(1)',
    '//app.example/a',
    'https://',
  ])('does not add the ticket to %s', (address) => {
    expect(isServerItself(address)).toBe(false);
    expect(appenTicket(address)).toBe(address);
    expect(kindOf(`${address}/home/setidentity?key=1`)).not.toBe('login');
  });

  it.each([
    ['https://APP.example/a', 'https://APP.example/a?ticket=T1'],
    [`${OWN}/a?b=1`, `${OWN}/a?b=1&ticket=T1`],
    [`${OWN}/a?ticket=T0`, `${OWN}/a?ticket=T0`],
  ])('adds the ticket to %s once', (address, expected) => expect(appenTicket(address)).toBe(expected));

  it.each([
    [`${OWN}/HOME/SetIdentity?KEY=1`, 'login'],
    [`${OWN}/home//%73etidentity?key=1`, 'login'],
    [`${OWN}/home/%73etidentity/%ff?key=1`, 'login'],
    [`${OWN}/go?to=https://evil.example/home/setidentity?key=1`, 'address'],
    ['javascript:alert(1)', 'text'],
    ['100%', 'text'],
  ])('recognises the scanned text %s as %s', (text, kind) => expect(kindOf(text)).toBe(kind));

  it.each([
    ['<p>see https://a.example/x. Thanks</p>', `<p>see ${link('https://a.example/x')}. Thanks</p>`],
    ['见https://a.example，或https://a.example', `见${link('https://a.example')}，或${link('https://a.example')}`],
    ['http://a.example <img src="https://a.example/p.png">', 'http://a.example <img src="https://a.example/p.png">'],
    ['<a href="https://a.example">https://bank.example</a>', link('https://a.example')],
    ['<a href="javascript:alert(1)">here</a>', 'here'],
  ])('adds links to the notice %s', (html, expected) => expect(processLinks(html)).toBe(expected));
});

const HAND_OVER = `${OWN}/home/setidentity?key=stranger`;
const TEXT = `<p>${link(HAND_OVER)}</p>`;

async function openMessage(message: Partial<MessageModel>, button: string): Promise<void> {
  TestBed.inject(MessageService).curViewMsgItem = { IsRead: true, ...message } as MessageModel;
  render(MessageDetailPage);
  await page.getByText(button).click();
}

async function openNotice(notice: object): Promise<void> {
  fakeApi({ 'TmcApiHomeUrl-Cms-Detail': () => notice });
  await TestBed.inject(Router).navigateByUrl('/view-bulletin-detail?noticeId=1');
  render(ViewDetailPage);
}

async function openWorkflowItem(): Promise<void> {
  fakeApi({ 'WorkflowApiUrl-Task-List': () => [{ Name: '审批', Url: HAND_OVER }] });
  const { element } = render(WorkflowListPage);
  (await vi.waitUntil(() => element.querySelector<HTMLElement>('.row'))).click();
}

const follow = (parameters = {}) => AppHelper.jump(TestBed.inject(Router), HAND_OVER, parameters);

describe.each([true, false])('logs in another device only after one question, answered with %s:', (answer) => {
  it.each<[string, () => Promise<unknown>]>([
    ["a link in a message's text", () => openMessage({ Detail: TEXT }, HAND_OVER)],
    ["a message's own address", () => openMessage({ Url: HAND_OVER }, '显示详情')],
    ["a link in a notice's text", () => openNotice({ Detail: TEXT }).then(() => page.getByText(HAND_OVER).click())],
    ["a notice's own address", () => openNotice({ Url: HAND_OVER })],
    ['a workflow item', openWorkflowItem],
    ['a banner', () => follow()],
    ['a banner, above the page', () => follow({ isOpenAsModal: true })],
    ['a banner, in a new window', () => follow({ isBlank: true })],
  ])('%s', async (_, open) => {
    logInAs();
    vi.spyOn(AppHelper, 'getApiUrl').mockReturnValue(OWN);
    vi.stubGlobal('fetch', async () => new Response());
    vi.spyOn(BackButtonComponent.prototype, 'popToPrePage').mockResolvedValue();
    const newWindow = vi.spyOn(window, 'open').mockReturnValue({} as Window);
    const { alerts } = fakeDialogs(answer);
    await open();
    const isOnWebPage = () => TestBed.inject(Router).url.startsWith('/open-url');
    await vi.waitUntil(() => alerts.length || isOnWebPage());
    if (isOnWebPage()) render(OpenUrlPage);
    await vi.waitUntil(() => alerts.length);
    await settle();
    const isOpen = () => !!document.querySelector('iframe') || newWindow.mock.calls.length > 0;
    await expect.poll(isOpen).toBe(answer);
    expect(alerts).toEqual([expect.stringContaining('以您的身份登录')]);
  });
});
