import { md5 } from 'js-md5';
import { fakeShell } from '@testing/fakes';
import { HotCodePushPlugin } from '../shell';
import { AppHelper } from './app-helper';
import { Amount } from './money';

describe('ticket', () => {
  it('is taken from the link, else the store, else the cookie', () => {
    expect(AppHelper.getTicket()).toBeUndefined();
    AppHelper.setCookie('ticket', 'cookie', 1);
    expect(AppHelper.getTicket()).toBe('cookie');
    AppHelper.setStorage('ticket', 'stored');
    expect(AppHelper.getTicket()).toBe('stored');
    AppHelper.initlizeQueryParamers('/?ticket=link');
    expect(AppHelper.getTicket()).toBe('link');
    AppHelper.setTicket('');
    expect(AppHelper.getTicket()).toBe('');
  });

  it.each([
    ['ticket=null', 'ticket', ''],
    ['ticketName=Sid&Sid=abc', 'Sid', 'abc'],
    ['ticketName=null&ticket=abc', 'ticket', 'abc'],
    ['ticketName=Url&Url=https://evil.example&ticket=abc', 'ticket', 'abc'],
  ])('is found in the link ?%s', (query, name, ticket) => {
    AppHelper.initlizeQueryParamers(`/?${query}`);
    expect([AppHelper.getTicketName(), AppHelper.getTicket()]).toEqual([name, ticket]);
  });

  it.each([
    'language',
    'LANGUAGE',
    'Style',
    'loginToken',
    'wechatopenid',
    'wechatopenid%3Dx',
    'domain',
    'flight_cached_histories_cities_key',
    'constructor',
  ])('cannot be named %s by a link', (name) => {
    AppHelper.initlizeQueryParamers(`/?ticketName=${name}`);
    AppHelper.setTicket('secret');
    expect([AppHelper.getTicketName(), document.cookie]).toEqual(['ticket', 'ticket=secret']);
  });
});

describe('local store', () => {
  it.each([
    [{ a: 1 }, { a: 1 }],
    ['text', 'text'],
    [0, ''],
    [false, ''],
    ['', ''],
  ])('returns %j as %j and ignores the case of the key', (value, expected) => {
    AppHelper.setStorage('loginName', value);
    expect(AppHelper.getStorage('LOGINNAME')).toEqual(expected);
  });

  it('returns text that is not JSON unchanged', () => {
    localStorage.setItem('ticket', 'a1{');
    expect(AppHelper.getStorage('ticket')).toBe('a1{');
  });
});

describe('start path', () => {
  it.each([
    ['/?ticket=a#/order-list_df?tabId=1', 'order-list_df'],
    ['/?path=%2Flogin#/order-list', 'login'],
    ['/?unroutehome=true#/order-list', 'order-list'],
    ['/?unroutehome=true%23/order-list', 'order-list'],
    ['/', ''],
  ])('of %s is "%s"', (address, path) => {
    AppHelper.initlizeQueryParamers(address);
    AppHelper.processPath(address);
    expect(AppHelper.getQueryParamers()['path']).toBe(path);
  });
});

describe('device id', () => {
  const hcpWith = (getUUID: HotCodePushPlugin['getUUID']) => ({ hcp: { getUUID } });

  it.each([
    ["comes from the operator's plugin", hcpWith((done) => done('own')), 'own'],
    ["is empty when the operator's plugin has none", hcpWith((_, failed) => failed('')), ''],
    ["is the phone's id without the operator's plugin", {}, 'phone'],
  ])('%s', async (_, plugins, expected) => {
    fakeShell({ device: { uuid: 'phone' }, ...plugins });
    expect(await AppHelper.getDeviceId()).toBe(expected && md5(expected));
  });
});

describe('named events', () => {
  it('reach the handlers of exactly that name, in the order of their registration', () => {
    const heard: unknown[] = [];
    ['paid', 'Paid', 'paid'].forEach((name, index) =>
      AppHelper.registerEvent(name, (...event) => heard.push([index, ...event])),
    );
    AppHelper.triggerEvent('paid', 7);
    expect(heard).toEqual([
      [0, 'paid', 7],
      [2, 'paid', 7],
    ]);
  });
});

describe('money', () => {
  it.each<['add' | 'multiply' | 'div', Amount, Amount, number]>([
    ['add', 0.1, '0.2', 0.3],
    ['add', '1280.10', -1280, 0.1],
    ['add', -0.1, -0.7, -0.8],
    ['add', 99999999.99, 0.02, 100000000.01],
    ['add', 1e21, 1e-40, 1e21],
    ['add', null, undefined, 0],
    ['add', '', '30', 30],
    ['add', '面议', 30, NaN],
    ['multiply', 1.15, 100, 115],
    ['multiply', '-19.9', 3, -59.7],
    ['multiply', 1e-7, 3e-7, 3e-14],
    ['multiply', undefined, 3, 0],
    ['multiply', Infinity, 0, NaN],
    ['div', 0.3, 0.1, 3],
    ['div', '1234.2', -3, -411.4],
    ['div', 100, 3, 100 / 3],
    ['div', null, 2, 0],
    ['div', 5, 0, Infinity],
    ['div', 0, null, NaN],
    ['div', 5, '面议', NaN],
  ])('%s of %s and %s is %s', (operation, a, b, result) => {
    expect(AppHelper[operation](a, b)).toBe(result);
  });

  it('adds any number of amounts', () => {
    expect([AppHelper.add(), AppHelper.add(...Array<number>(10).fill(0.1))]).toEqual([0, 1]);
  });
});

describe('dates', () => {
  it.each([
    ['2026-03-08', new Date(2026, 2, 8)],
    ['2026/3/8 7:05', new Date(2026, 2, 8, 7, 5)],
    ['2026-03-08T07:05:09.123', new Date(2026, 2, 8, 7, 5, 9)],
    ['2026-03-08T07:05:09+08:00', new Date(2026, 2, 8, 7, 5, 9)],
  ])("reads %s as the device's local time", (text, date) => expect(AppHelper.getDate(text)).toEqual(date));

  it.each([
    ['2026-03-08T07:05:09', '2026-03-07T23:05:09Z'],
    ['2026/3/8 9:05', '2026-03-08T01:05:00Z'],
    ['soon', 'none'],
    [null, 'none'],
  ])('reads the domestic time %s as %s', (text, moment) => {
    expect(AppHelper.domesticTimeStamp(text)).toBe(Date.parse(moment));
  });

  it.each([
    ['2028-02-29', true],
    ['2027-02-29', false],
    ['2028-02-29T08:00:00', false],
    ['Invalid Date', false],
    [20280229, false],
  ])('accepts %j as a day: %s', (value, isDay) => expect(AppHelper.isDay(value)).toBe(isDay));

  it('adds days across the end of the year', () => {
    vi.setSystemTime(new Date(2026, 11, 31, 23, 30));
    expect(AppHelper.getAddDaysDate(1)).toBe('2027-01-01');
  });
});

describe('identity numbers', () => {
  it.each([
    ['11010519491231002X', true],
    ['11010519491231002x', true],
    ['110105194912310021', false],
    ['110105491231002', false],
  ])('%s is valid: %s', (number, isValid) => expect(AppHelper.verifyIdNumber(number)).toBe(isValid));
});

it.each([0, 1, 55, 56, 64, 1000])('calculates the same MD5 of %i characters as another library', (length) => {
  const text = '中a😀'.repeat(length).slice(0, length);
  expect(AppHelper.md5Digest(text)).toBe(md5(text));
});
