import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, RouterOutlet } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { logInAs } from '@testing/fakes';
import { AppHelper } from '../app-helper/app-helper';
import { IdentityService } from '../identity/identity.service';
import { CanDeactivateGuard } from './can-deactivate.guard';
import { pageRoute } from './page-route';
import { RedirectProofNavController } from './redirect-proof-nav-controller';
import { StyleRouteGuard } from './style-route.guard';

const askUser = vi.fn<() => Promise<boolean>>();

@Component({ selector: 'app-form', template: '<router-outlet />', imports: [RouterOutlet] })
class FormPage {
  canDeactivate = askUser;
}

@Component({ selector: 'app-list', template: '' })
class ListPage {}

let router: Router;

beforeEach(async () => {
  TestBed.configureTestingModule({ providers: [{ provide: NavController, useClass: RedirectProofNavController }] });
  const [loadForm, loadList] = [FormPage, ListPage].map((page) => async () => page);
  logInAs();
  AppHelper.setStyle('df');
  askUser.mockReset().mockResolvedValue(true);
  TestBed.inject(CanDeactivateGuard);
  router = TestBed.inject(Router);
  router.resetConfig([
    pageRoute('form', [StyleRouteGuard], loadForm),
    pageRoute('form_df', [], loadForm),
    pageRoute('list', [StyleRouteGuard], loadList),
    pageRoute('list_df', [], loadList),
  ]);
  TestBed.createComponent(FormPage).detectChanges();
  await router.navigateByUrl('/form');
});

describe('the direction of a navigation', () => {
  it.each([
    ['navigateBack', 'back'],
    ['navigateRoot', 'root'],
  ] as const)('stays the same when %s is redirected', async (operation, direction) => {
    const navController = TestBed.inject(NavController);
    await navController[operation]('/list');
    expect([router.url, navController.consumeTransition().direction]).toEqual(['/list_df', direction]);
  });

  it.each([
    ['navigateForward', 'navigateRoot', '/list', 'root'],
    ['navigateForward', 'navigateRoot', '/list_df', 'root'],
    ['navigateRoot', 'navigateByUrl', '/list', 'forward'],
  ] as const)('is the newer one when %s is interrupted by %s to %s', async (first, second, url, direction) => {
    const navController = TestBed.inject(NavController);
    const asked = new Promise<void>((resolve) => askUser.mockImplementationOnce(() => new Promise(() => resolve())));
    void navController[first]('/list');
    await asked;
    await (second === 'navigateRoot' ? navController[second](url) : router[second](url));
    expect([router.url, navController.consumeTransition().direction]).toEqual(['/list_df', direction]);
  });

  it.each(['/form_df', '/form_df?tabId=1'])(
    'is not passed on to the next navigation by one to the current page, %s',
    async (url) => {
      const navController = TestBed.inject(NavController);
      await navController.navigateRoot(url);
      await router.navigateByUrl('/list');
      expect(navController.consumeTransition().direction).toBe('forward');
    },
  );
});

describe('a page with canDeactivate', () => {
  it('is asked only once if the navigation is redirected', async () => {
    await router.navigateByUrl('/list');
    expect([router.url, askUser.mock.calls.length]).toEqual(['/list_df', 1]);
  });

  it('is asked again if the user has stayed on it', async () => {
    await router.navigateByUrl('/form');
    askUser.mockResolvedValue(false);
    await router.navigateByUrl('/list');
    expect(router.url).toBe('/form_df');
  });

  it('cannot stay open after its user has logged out', async () => {
    askUser.mockResolvedValue(false);
    TestBed.inject(IdentityService).removeIdentity();
    await router.navigateByUrl('/list');
    expect(router.url).toBe('/list_df');
    // The next user's page can stay.
    for (const url of ['/form', '/list']) await router.navigateByUrl(url);
    expect(router.url).toBe('/form_df');
  });
});
