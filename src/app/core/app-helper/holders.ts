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
  /** "ios" or "android". For the device's model, use `getDeviceName`. */
  deviceName?: string;
}

const services = {} as Services;

/** Services for code that can't inject them. They are set at the start, before the first page exists. */
export const holders = Object.assign(services, {
  alertController,
  loadingController,
  modalController,
  popoverController,
  toastController,
});
