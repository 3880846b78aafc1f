import type { HttpClient } from '@angular/common/http';
import type { Injector } from '@angular/core';
import type { Router } from '@angular/router';
import type { Platform } from '@ionic/angular/platform';
import {
  alertController,
  loadingController,
  modalController,
  popoverController,
  toastController,
} from '@ionic/core/components';

interface Services {
  injector: Injector;
  httpClient: HttpClient;
  Router: Router;
  platform: Platform;
  /** "ios" or "android". What the device calls itself is for `getDeviceName` to say. */
  deviceName?: string;
}

const services = {} as Services;

/** For code that cannot inject: start-up fills in the framework's services before the first page exists. */
export const holders = Object.assign(services, {
  alertController,
  loadingController,
  modalController,
  popoverController,
  toastController,
});
