import { AppConfig } from '@app/core/config/app-config';
import { ownDomain } from './own-server';

it.each([
  ['https://app.example.com', 'example.com', 'example.com'],
  ['https://app.test.example.com', 'example.com', 'test.example.com'],
  ['https://app.example.com', 'lantu.example', 'app.example.com'],
  ['https://notexample.com', 'example.com', 'notexample.com'],
])('with the API address %s and the configured domain %s, the own domain is %s', (apiUrl, production, domain) => {
  vi.spyOn(AppConfig, 'apiUrl', 'get').mockReturnValue(apiUrl);
  vi.spyOn(AppConfig, 'appDomain', 'get').mockReturnValue({ production, debug: 'test.example.com' });
  expect(ownDomain()).toBe(domain);
});
