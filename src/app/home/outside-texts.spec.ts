import { AppHelper } from '@app/core/app-helper/app-helper';
import { isOnOwnServer } from '@app/shared/links/outside-address';
import { appenTicket } from './pages/message-detail/message-address';
import { kindOf } from './pages/scan-result/scanned-text';
import { processLinks } from './pages/view-bulletin-detail/notice-links';

const OWN = 'https://app.example';
const link = (address: string) => `<a href="${address}">${address}</a>`;

describe('what comes from outside', () => {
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
  ])('keeps the ticket from %s', (address) => {
    expect(isOnOwnServer(address)).toBe(false);
    expect(appenTicket(address)).toBe(address);
    expect(kindOf(`${address}/home/setidentity?key=1`)).not.toBe('login');
  });

  it.each([
    ['https://APP.example/a', 'https://APP.example/a?ticket=T1'],
    [`${OWN}/a?b=1`, `${OWN}/a?b=1&ticket=T1`],
    [`${OWN}/a?ticket=T0`, `${OWN}/a?ticket=T0`],
  ])('gives the ticket to %s once', (address, expected) => expect(appenTicket(address)).toBe(expected));

  it.each([
    [`${OWN}/HOME/SetIdentity?KEY=1`, 'login'],
    [`${OWN}/home//%73etidentity?key=1`, 'login'],
    [`${OWN}/go?to=https://evil.example/home/setidentity?key=1`, 'address'],
    ['javascript:alert(1)', 'text'],
    ['100%', 'text'],
  ])('takes the scanned %s for %s', (text, kind) => expect(kindOf(text)).toBe(kind));

  it.each([
    ['<p>see https://a.example/x. Thanks</p>', `<p>see ${link('https://a.example/x')}. Thanks</p>`],
    ['见https://a.example，或https://a.example', `见${link('https://a.example')}，或${link('https://a.example')}`],
    ['http://a.example <img src="https://a.example/p.png">', 'http://a.example <img src="https://a.example/p.png">'],
    ['<a href="https://a.example">https://bank.example</a>', link('https://a.example')],
    ['<a href="javascript:alert(1)">here</a>', 'here'],
  ])('links the notice %s', (html, expected) => expect(processLinks(html)).toBe(expected));
});
