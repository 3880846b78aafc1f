import { holders } from './holders';

export function setHttpClient(client: typeof holders.httpClient): void {
  holders.httpClient = client;
}

export function setAlertController(controller: typeof holders.alertController): void {
  holders.alertController = controller;
}

export function setToastController(controller: typeof holders.toastController): void {
  holders.toastController = controller;
}

export function setModalController(controller: typeof holders.modalController): void {
  holders.modalController = controller;
}

export function setPopoverController(controller: typeof holders.popoverController): void {
  holders.popoverController = controller;
}

export function setDeviceName(name: string): void {
  holders.deviceName = name;
}
