import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { page } from 'vitest/browser';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { delay } from '@app/core/async/timers';
import { Overlays } from '@app/core/overlay/overlays';
import { runInZone, render } from '@testing/render';
import { BackButtonComponent } from './back-button.component';

@Component({ template: `<app-back-button />`, imports: [BackButtonComponent] })
class AnyPage {}

@Component({ selector: 'app-root', template: `<ion-router-outlet />`, imports: [IonRouterOutlet] })
class RootComponent {}

const backButton = () => page.getByRole('button', { name: '返回' }).last();

async function visit(paths: string[], canLeave = () => true) {
  const router = TestBed.inject(Router);
  router.resetConfig(
    ['', 'list', 'detail', 'start', 'start_en'].map((path) => ({
      path,
      component: AnyPage,
      canDeactivate: path === 'detail' ? [canLeave] : [],
    })),
  );
  render(RootComponent);
  for (const path of paths) await runInZone(() => router.navigateByUrl(path));
  await vi.waitFor(() => expect(document.querySelectorAll('.ion-page:not(.ion-page-hidden)')).toHaveLength(1));
  return router;
}

describe('the back button', () => {
  it.each([
    { paths: ['start', 'list', 'detail'], parameters: {}, end: '/list' },
    { paths: ['detail'], parameters: {}, end: '/' },
    { paths: ['detail'], parameters: { routehome: 'list', unroutehome: 'true', path: 'start' }, end: '/list' },
    { paths: ['detail'], parameters: { unroutehome: 'true', path: 'start' }, end: '/start' },
  ])('after $paths, with the start parameters $parameters, goes to $end', async ({ paths, parameters, end }) => {
    Object.assign(AppHelper.getQueryParamers(), parameters);
    const router = await visit(paths);
    await backButton().click();
    // The start page also gets the query parameters of the address.
    await vi.waitFor(() => expect(router.url.split('?')[0]).toBe(end));
  });

  it('asks the page only once whether it can be left', async () => {
    const canLeave = vi.fn(() => false);
    await visit(['list', 'detail'], canLeave);
    await backButton().click();
    await delay(100);
    expect(canLeave).toHaveBeenCalledOnce();
  });

  it('is hidden on the start page of a link without a home page, but not in its modals', async () => {
    Object.assign(AppHelper.getQueryParamers(), { unroutehome: 'true', path: 'start' });
    await visit(['start_en?tab=1']);
    await vi.waitFor(() => expect(document.querySelector('ion-buttons')?.checkVisibility()).toBe(false));

    void runInZone(() => TestBed.inject(Overlays).openModal(AnyPage));
    await expect.poll(() => document.querySelector('ion-modal ion-buttons')?.checkVisibility()).toBe(true);
  });

  it('is shown when the start page of a link is opened from another page', async () => {
    Object.assign(AppHelper.getQueryParamers(), { unroutehome: 'true', path: 'start' });
    await visit(['list', 'start_en']);
    await expect.element(backButton()).toBeVisible();
  });
});
