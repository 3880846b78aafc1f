import { isWebAddress, normalizePath, parametersOf, styledPath } from './paths';

describe('paths', () => {
  it.each([
    ['https://a.example/#/order-list?tabId=1', 'order-list'],
    ['%2Ftabs%2Fmy%3Fa%3D1', 'tabs/my'],
    ['/login?k=100%', 'login'],
    ['', ''],
  ])('finds the route in "%s"', (address, route) => expect(normalizePath(address)).toBe(route));

  it.each([
    ['order-list', 'df', '/order-list_df'],
    ['/flight-list_en?from=PEK', 'df', '/flight-list_df'],
    ['/flight-list_en?from_city=PEK', 'df', '/flight-list_df'],
    ['select-passenger-df', 'en', '/select-passenger-df_en'],
    ['login', '', '/login'],
    ['/', 'df', ''],
  ])('changes "%s" to the style "%s"', (path, style, route) => expect(styledPath(path, style)).toBe(route));

  it.each([
    ['/?ticket=abc#/tabs/tmc-home_df', { ticket: 'abc' }],
    ['/?a=1&style=df#/login?style=en', { a: '1', style: 'en' }],
    ['/?once=a%26b=c&twice=a%2526b', { once: 'a', b: 'c', twice: 'a&b' }],
    ['/?k=100%25&lone=%&ticket=abc', { k: '100%', lone: '%', ticket: 'abc' }],
    ['/?flag&=x&code=YQ==', { code: 'YQ==' }],
  ])('reads the parameters of "%s"', (address, parameters) => expect(parametersOf(address)).toEqual(parameters));

  it('accepts only http and https as web addresses', () => {
    const addresses = ['HTTPS://a.example', 'http://a.example', 'javascript:alert(1)//http://', '//a.example'];
    expect(addresses.map(isWebAddress)).toEqual([true, true, false, false]);
  });
});
