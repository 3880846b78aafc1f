import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { fakeApi, later } from '@testing/fake-api';
import { fakeDialogs, fakeShell, fakeUserAgent } from '@testing/fakes';
import { ApiService } from '../api/api.service';
import { RequestEntity } from '../api/request.entity';
import { AppHelper } from '../app-helper/app-helper';
import { CancelledError } from '../async/cancelled-error';
import { LogService } from '../log/log.service';
import { AppErrorHandler } from './app-error-handler';
import { BackKey } from './back-key';
import { StartLink, startPaths } from './start-routing';
import { prepareStart } from './start-up';

describe('the style at start', () => {
  it.each([
    ['a first visit', '', {}, false, ['df', 'cn']],
    ['an English link', 'style=en', {}, false, ['en', 'en']],
    ['a stored style in a browser', '', { style: 'en' }, false, ['df', 'cn']],
    ['a stored style in the shell', '', { style: 'en' }, true, ['en', 'en']],
    ['a chosen language', '', { language: 'en' }, false, ['en', 'en']],
  ])('follows %s', (_, query, stored, isApp, expected) => {
    if (isApp) fakeShell();
    // After `fakeShell`, whose spy lets listeners through. In the document that all test files share, they would block taps.
    for (const target of [window, document]) vi.spyOn(target, 'addEventListener').mockReturnValue();
    Object.entries(stored).forEach(([key, value]) => AppHelper.setStorage(key, value));
    AppHelper.initlizeQueryParamers(`/?${query}`);
    prepareStart();
    expect([AppHelper.getStyle(), AppHelper.getLanguage()]).toEqual(expected);
  });
});

describe('the pages at start', () => {
  it.each<[Partial<StartLink>, string[]]>([
    [{}, ['']],
    [{ unloginpath: 'register', path: 'order-list' }, ['register']],
    [{ ticket: 't', unloginpath: 'register' }, ['']],
    [{ ticket: 't', path: '/tabs/tmc-home_df' }, ['/tabs/tmc-home_df']],
    [{ path: 'order-list' }, ['', 'order-list']],
    [{ ticket: 't', path: 'order-list', routehome: 'tabs/my' }, ['tabs/my', 'order-list']],
    [{ ticket: 't', path: 'order-list', unroutehome: 'true' }, ['order-list']],
    [{ ticket: 't', path: 'order-list', unroutehome: 'True' }, ['', 'order-list']],
    [{ ticket: 't', shownPage: '/tabs/tmc-home_df' }, ['/tabs/tmc-home_df']],
    [{ ticket: 't', path: 'order-list', shownPage: '/add-apply?id=1' }, ['', '/add-apply?id=1']],
    [{ ticket: 't', path: 'list?a=1', unroutehome: 'true', shownPage: '/detail' }, ['list?a=1', '/detail']],
    [{ ticket: 't', path: 'list?a=1', unroutehome: 'true', shownPage: '/list_df?a=2' }, ['/list_df?a=2']],
  ])('for %j are %j', (link, paths) => {
    expect(startPaths({ path: '', shownPage: '', unloginpath: '', routehome: '', unroutehome: '', ...link })).toEqual(
      paths,
    );
  });
});

describe('the back button', () => {
  const press = () => TestBed.inject(BackKey).backButtonAction();

  afterEach(() => delete navigator.app);

  it('leads home if there is no page beneath', async () => {
    const router = TestBed.inject(Router);
    await router.navigateByUrl('/order-list');
    await press();
    expect(router.url).toBe('/');
  });

  it('hides the loading overlay of a slow request', async () => {
    fakeUserAgent('Android');
    const answer = later();
    fakeApi({ Slow: () => answer.promise });
    const apiService = TestBed.inject(ApiService);
    let isCovered = false;
    apiService.getLoading().subscribe(({ isLoading }) => (isCovered = isLoading));
    const asked = apiService.getPromise(new RequestEntity({ Method: 'Slow', IsShowLoading: true }));
    await expect.poll(() => isCovered).toBe(true);
    await press();
    await expect.poll(() => isCovered).toBe(false);
    answer.resolve({});
    await asked;
  });

  it('closes the app on the home tab at a second press within two seconds', async () => {
    const { toasts } = fakeDialogs();
    const exitApp = vi.fn();
    navigator.app = { exitApp };
    await TestBed.inject(Router).navigateByUrl('/tabs/tmc-home_df');
    for (const time of [10_000, 12_001, 14_001]) {
      vi.setSystemTime(time);
      await press();
    }
    expect(toasts).toEqual(['再按一次退出应用', '再按一次退出应用']);
    expect(exitApp).toHaveBeenCalledOnce();
  });

  it('goes back from an embedded page even if its address contains "home"', async () => {
    const pop = vi.spyOn(TestBed.inject(NavController), 'pop');
    await TestBed.inject(Router).navigateByUrl('/open-url?url=https://a.example/home/login');
    await press();
    expect(pop).toHaveBeenCalledOnce();
  });
});

describe('AppErrorHandler', () => {
  it('reports an error with its platform, but no cancelled request', async () => {
    vi.mocked(console.error).mockReturnValue();
    const log = vi.spyOn(TestBed.inject(LogService), 'addException').mockReturnValue();
    const handler = TestBed.runInInjectionContext(() => new AppErrorHandler());
    for (const error of [new CancelledError(), { rejection: new CancelledError() }, null])
      await handler.handleError(error);
    expect(log.mock.calls).toEqual([
      [{ Message: '应用内部错误,来自 android H5', Method: 'AppErrorHandler_', Error: null }],
    ]);
  });

  it('reports an error of a template only once, and no event without an error', async () => {
    vi.mocked(console.error).mockReturnValue();
    vi.spyOn(console, 'warn').mockReturnValue();
    const log = vi.spyOn(TestBed.inject(LogService), 'addException').mockReturnValue();
    const handler = TestBed.runInInjectionContext(() => new AppErrorHandler());
    const redraw = (message: string) => Object.assign(new TypeError(message), { stack: 'template@app.js:1:2' });
    const eventOnly = new Error('Script error.', { cause: new ErrorEvent('error') });
    const errors = [redraw('a'), redraw('a'), redraw('b'), 'c', 'c', eventOnly];
    for (const error of errors) await handler.handleError(error);
    expect(log.mock.calls.map(([entry]) => entry.Error)).toEqual([errors[0], errors[2], 'c', 'c']);
  });

  it('tells the user when a page cannot be loaded', async () => {
    vi.mocked(console.error).mockReturnValue();
    const { toasts } = fakeDialogs();
    const handler = TestBed.runInInjectionContext(() => new AppErrorHandler());
    const missingFile = 'http://localhost:1/page.js';
    await handler.handleError(await import(/* @vite-ignore */ missingFile).catch((error) => error));
    expect(toasts).toEqual(['网络错误']);
  });
});
