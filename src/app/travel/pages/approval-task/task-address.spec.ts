import { getTaskHandleUrl } from './task-address';

describe("a task's address", () => {
  const addressOf = (url: string) =>
    getTaskHandleUrl(url, { taskid: '1&2', ticket: 'secret', lang: 'en' }, 'own.example');

  it.each([
    ['https://own.example/t', 'https://own.example/t?taskid=1%262&ticket=secret&isApp=true&lang=en'],
    [
      'https://flow.own.example/#/t?a=1',
      'https://flow.own.example/#/t?a=1&taskid=1%262&ticket=secret&isApp=true&lang=en',
    ],
    ['https://other.example/t', 'https://other.example/t?taskid=1%262&isApp=true&lang=en'],
    ['javascript://own.example/', ''],
  ])('%s becomes %s', (url, address) => expect(addressOf(url)).toBe(address));

  it.each([
    'https://notown.example/',
    'https://own.example.other.example/',
    'https://own.example@other.example/',
    'https://other.example\\.own.example/',
    'https://other.example/?.own.example',
  ])('%s gets no ticket', (url) => expect(addressOf(url)).not.toContain('secret'));
});
