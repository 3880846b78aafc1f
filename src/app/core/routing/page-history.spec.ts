import { HashLocationStrategy, LocationStrategy, PlatformLocation } from '@angular/common';
import { MockPlatformLocation } from '@angular/common/testing';
import { TestBed } from '@angular/core/testing';
import { PageHistory } from './page-history';

it.each([
  ['its own entry', ['/tabs/my', '/list_df?tabId=1', '/detail'], '/list_en', '/list_df?tabId=1'],
  ['the newest of its entries', ['/list?tabId=1', '/detail', '/list?tabId=2', '/detail'], '/list', '/list?tabId=2'],
  ['that after another tab', ['/tabs/tmc-home_df', '/search', '/detail'], '/tabs/my', '/search'],
  ['that on the tab', ['/tabs/tmc-home_df', '/tabs/my', '/search', '/list', '/form'], '/order-list', '/search'],
  ['that of the login form', ['/login_en', '/register', '/sent'], '/tabs/tmc-home', '/login_en'],
  ['that of the login form above an address that never opened', ['/tabs/my', '', '/login'], '/tabs/home', '/login'],
  [
    'that of the first form of who is logging in',
    ['/login_en', '/list', '/login', '/list', '/login'],
    '/list',
    '/login_en',
  ],
  ['the first, being a tab,', ['/list', '/detail'], '/tabs/tmc-home', '/list'],
  ['that of the page which is left', ['/list', '/detail'], '/other', '/detail'],
])('on a way back, also after a reload, a page takes %s', async (_, pages, page, entry) => {
  TestBed.configureTestingModule({
    providers: [
      { provide: PlatformLocation, useClass: MockPlatformLocation },
      { provide: LocationStrategy, useClass: HashLocationStrategy },
    ],
  });
  const history = TestBed.inject(PageHistory);
  pages.forEach((path, place) => path && history.go(path, '', { ɵrouterPageId: place }));

  const reloaded = TestBed.runInInjectionContext(() => new PageHistory());
  reloaded.replaceState(pages[pages.length - 1], '', { ɵrouterPageId: pages.length - 1 });
  const heard = vi.fn();
  reloaded.subscribe(heard);
  await reloaded.moveTo(page);
  expect([reloaded.path(), heard.mock.calls]).toEqual([entry, []]);
});
