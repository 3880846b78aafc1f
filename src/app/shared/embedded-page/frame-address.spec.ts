import { AppHelper } from '@app/core/app-helper/app-helper';
import { encodeAddress } from '@app/core/routing/web-address';
import { fakeUserAgent } from '@testing/fakes';
import { getUrl } from './frame-address';
import { readFrameMessage } from './frame-messages';

const MARKS = 'opentype=iframe&lang=cn';
const PAYMENT = `https://a.example/home/Pay?Data=${encodeURIComponent('{"Key":"a&b=c+d 100%"}')}`;

describe('getUrl', () => {
  beforeEach(() => AppHelper.setStorage('language', 'cn'));

  it.each([
    ['https://a.example/p', `https://a.example/p?${MARKS}`],
    ['https://a.example/language?opentype=iframe', 'https://a.example/language?opentype=iframe'],
    ['https://a.example/p?rate=100%', `https://a.example/p?rate=100%&${MARKS}`],
    [PAYMENT, `${PAYMENT}&${MARKS}`],
    [encodeURIComponent(PAYMENT), `${PAYMENT}&${MARKS}`],
    ['javascript:alert(1)', ''],
    ['%6Aavascript:alert(1)//https://a.example', ''],
    ['path://login', ''],
  ])('converts %s to "%s"', (given, expected) => expect(getUrl(given)).toBe(expected));

  it('does not send an invalid stored language', () => {
    AppHelper.setStorage('language', 'f3a9c1d27be04a55');
    expect(getUrl('https://a.example')).toBe('https://a.example?opentype=iframe');
  });

  it('adds isIos on an iPhone', () => {
    fakeUserAgent('iPhone');
    expect(getUrl('http://a.example')).toBe('http://a.example?opentype=iframe&isIos=true&lang=cn');
  });
});

it('encodes an address for the in-app browser without double encoding', () => {
  expect(encodeAddress(`${PAYMENT}&name=林`)).toBe(`${PAYMENT}&name=%E6%9E%97`);
});

describe('readFrameMessage', () => {
  it.each([
    [null, undefined],
    [{ type: 'Back', isBack: true }, undefined],
    [{ type: 'doRefreshList' }, { type: 'dorefreshlist' }],
    [{ type: 'openmodal', url: 'json://{}', isBlank: true }, undefined],
    [{ type: 'download', url: 'https://a.example/f' }, undefined],
    [{ type: 'download', url: 'file:///data/secret', name: 'a' }, undefined],
    [
      { type: 'download', url: 'https://a.example/f', fileName: 'a' },
      { type: 'download', url: 'https://a.example/f', name: 'a' },
    ],
  ])('reads %j', (data, expected) => expect(readFrameMessage({ data, origin: '' })).toEqual(expected));
});
