import { defineCustomElement as defineAlert } from '@ionic/core/components/ion-alert.js';
import { defineCustomElement as defineLoading } from '@ionic/core/components/ion-loading.js';
import { defineCustomElement as defineToast } from '@ionic/core/components/ion-toast.js';
import closeCircleOutline from '@icons/close-circle-outline.svg';
import { addIcons } from '../icons';

export function defineDialogs(): void {
  defineAlert();
  defineLoading();
  defineToast();
  addIcons({ closeCircleOutline });
}
