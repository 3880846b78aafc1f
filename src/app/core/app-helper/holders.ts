import type { HttpClient } from '@angular/common/http';
import type { Injector } from '@angular/core';
import type { Router } from '@angular/router';
import type { Platform } from '@ionic/angular/platform';

interface Holders {
  injector: Injector;
  httpClient: HttpClient;
  Router: Router;
  platform: Platform;
}

/** The framework's services for code that cannot inject them; start-up fills them in before the first page exists. */
export const holders = {} as Holders;
