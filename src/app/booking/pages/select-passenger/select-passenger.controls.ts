import { NgTemplateOutlet } from '@angular/common';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { PassengerDocumentsComponent } from './passenger-documents.component';

export { PassengerDocumentsComponent };

export const SELECTION_CONTROLS = [IonSearchbar, NgTemplateOutlet, PassengerDocumentsComponent] as const;
