import { HashLocationStrategy, LocationStrategy, PlatformLocation } from '@angular/common';
import { MockPlatformLocation } from '@angular/common/testing';
import { TestBed } from '@angular/core/testing';
import { PageHistory } from './page-history';

it.each([
  ['its own entry in the history', ['/tabs/my', '/list_df?tabId=1', '/detail'], '/list_en', '/list_df?tabId=1'],
  ['the newest of its entries', ['/list?tabId=1', '/detail', '/list?tabId=2', '/detail'], '/list', '/list?tabId=2'],
  ['the entry after another tab', ['/tabs/tmc-home_df', '/search', '/detail'], '/tabs/my', '/search'],
  [
    'the entry after the last tab',
    ['/tabs/tmc-home_df', '/tabs/my', '/search', '/list', '/form'],
    '/order-list',
    '/search',
  ],
  ['the entry of the login form', ['/login_en', '/register', '/sent'], '/tabs/tmc-home', '/login_en'],
  [
    'the entry of the first of several login forms',
    ['/login_en', '/list', '/login', '/list', '/login'],
    '/list',
    '/login_en',
  ],
  ['the first entry if it is a tab', ['/list', '/detail'], '/tabs/tmc-home', '/list'],
  ['the entry of the current page', ['/list', '/detail'], '/other', '/detail'],
])('when the user goes back, even after a reload, a page uses %s', async (_, pages, page, entry) => {
  TestBed.configureTestingModule({
    providers: [
      { provide: PlatformLocation, useClass: MockPlatformLocation },
      { provide: LocationStrategy, useClass: HashLocationStrategy },
    ],
  });
  const history = TestBed.inject(PageHistory);
  pages.forEach((path, place) => history.go(path, '', { ɵrouterPageId: place }));

  const reloaded = TestBed.runInInjectionContext(() => new PageHistory());
  reloaded.replaceState(pages[pages.length - 1], '', { ɵrouterPageId: pages.length - 1 });
  const heard = vi.fn();
  reloaded.subscribe(heard);
  await reloaded.moveTo(page);
  expect([reloaded.path(), heard.mock.calls]).toEqual([entry, []]);
});
