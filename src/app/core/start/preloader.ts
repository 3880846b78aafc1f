import { Injectable, NgZone, inject } from '@angular/core';
import { Router } from '@angular/router';
import { AppHelper } from '../app-helper/app-helper';
import { delay } from '../async/timers';
import { findRoute, variantOf } from '../routing/route-paths';

const QUIET_TIME = 2000;
// Only these: loading every page makes the first taps wait for seconds on a slow phone.
const MOST_USED_PAGES = [
  'tabs',
  'tabs/tmc-home',
  'tabs/trip',
  'tabs/my',
  'search-flight',
  'search-hotel',
  'search-train',
  'flight-list',
  'flight-item-cabins',
  'order-list',
];

const idle = () => ('requestIdleCallback' in window ? new Promise((done) => requestIdleCallback(done)) : delay(200));

async function whenIdle(load: () => Promise<unknown>): Promise<void> {
  await idle();
  await load();
}

/** Loads the code that will most likely be needed next, one file after the other while the browser is idle. */
@Injectable({ providedIn: 'root' })
export class Preloader {
  private readonly router = inject(Router);
  private readonly zone = inject(NgZone);

  start(): void {
    this.fetchPages(MOST_USED_PAGES, async () => {
      await idle();
      // The dialogs come first, because they must be able to tell the user that the network is gone.
      await AppHelper.loadDialogs();
      await delay(QUIET_TIME);
    });
  }

  fetchWhenIdle(load: () => Promise<unknown>): void {
    this.inBackground(() => whenIdle(load));
  }

  /** Loads the code of these pages. Also for a page that knows where the user goes next. */
  fetchPages(paths: string[], before?: () => Promise<unknown>): void {
    const { config } = this.router;
    this.inBackground(async () => {
      await before?.();
      for (const path of paths) {
        await whenIdle(async () => findRoute(config, variantOf(config, path) ?? path)?.loadComponent?.());
      }
    });
  }

  /** Ignores failures: the code is loaded again when it is needed. */
  private inBackground(work: () => Promise<unknown>): void {
    void this.zone.runOutsideAngular(() => work().catch(() => undefined));
  }
}
