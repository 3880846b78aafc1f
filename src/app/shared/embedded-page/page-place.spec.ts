import { AppHelper } from '@app/core/app-helper/app-helper';
import { fakeApi } from '@testing/fake-api';
import { fakeShell, fakeUserAgent } from '@testing/fakes';
import { placeOf } from './page-place';

const enter: Record<string, () => void> = {
  browser: () => undefined,
  WeChat: () => fakeUserAgent('MicroMessenger/8.0'),
  'mini program': () => fakeUserAgent('MicroMessenger/8.0 miniProgram'),
  shell: () => fakeShell(),
  "iPhone's shell": () => {
    fakeShell();
    fakeUserAgent('iPhone');
  },
};

describe('a web page', () => {
  it.each([
    ['browser', 'https://partner.example/', 'stranger', 'frame'],
    ['WeChat', 'https://partner.example/', 'stranger', 'frame'],
    ['mini program', 'https://partner.example/', 'us', 'outside'],
    ['mini program', 'https://oa.own.example/', 'stranger', 'frame'],
    ['shell', 'https://partner.example/', 'us', 'browser'],
    ['shell', 'https://partner.example/', 'stranger', 'outside'],
    ['shell', 'https://own.example.partner.example/', 'stranger', 'outside'],
    ['shell', 'https://configured.example/', 'stranger', 'frame'],
    ["iPhone's shell", 'https://oa.own.example/', 'stranger', 'frame'],
    ["iPhone's shell", 'https://configured.example/', 'us', 'browser'],
    ["iPhone's shell", 'https://configured.example/', 'stranger', 'outside'],
  ] as const)('in the %s, %s named by %s opens in: %s', async (where, address, namedBy, place) => {
    fakeApi({ '/Home/ApiConfig': () => ({ Urls: { Other: 'https://configured.example/api' } }) });
    vi.spyOn(AppHelper, 'getApiUrl').mockReturnValue('https://own.example');
    enter[where]();
    expect(await placeOf(address, namedBy)).toBe(place);
  });
});
