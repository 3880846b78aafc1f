import { NgTemplateOutlet } from '@angular/common';
import { Component, Input, OnChanges, ViewChild } from '@angular/core';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TakeFocusDirective } from '@app/shared/take-focus.directive';
import { CredentialsComponent } from '@app/tmc/components/credentials/credentials.component';
import { CREDENTIALS_TYPES, CredentialPipe } from '@app/tmc/credential.pipe';
import { isExpired } from '@app/tmc/expired-documents';
import { CredentialsEntity, CredentialsType, fullName } from '@app/tmc/models/credential.models';
import { travelDocuments } from '../../passengers/documents';
import { selectPassengerTexts } from './select-passenger.texts';
import { credentialsRemarks } from './selection-rules';
import { PassengerChoice } from './staff-directory';

/** Offers the documents of a chosen passenger, and notes in the choice which one is picked. */
@Component({
  selector: 'app-passenger-documents',
  templateUrl: './passenger-documents.component.html',
  styleUrl: './passenger-documents.component.scss',
  imports: [CredentialPipe, CredentialsComponent, IonRadio, IonRadioGroup, NgTemplateOutlet, TakeFocusDirective],
})
export class PassengerDocumentsComponent implements OnChanges {
  @Input({ required: true }) choice?: PassengerChoice;
  @Input() langOpt = selectPassengerTexts.base;
  /** Which documents can be typed in. */
  @Input() documents = travelDocuments.hotel;
  @Input() isNumberShownInFull = false;
  /** Shows a label before the name and the number of each document. */
  @Input() hasLabels = true;
  /** Only defined while the new document is selected. */
  @ViewChild(CredentialsComponent) form?: CredentialsComponent;

  protected readonly credentialsRemarks = credentialsRemarks;
  protected readonly fullName = fullName;
  protected readonly isExpired = isExpired;
  protected unacceptedTypes: readonly CredentialsType[] = [];

  ngOnChanges(): void {
    this.unacceptedTypes = CREDENTIALS_TYPES.filter((Type) => !this.documents({ Type }));
  }

  protected isSelected(credential: CredentialsEntity): boolean {
    return credential === this.choice?.selectedCredential;
  }

  protected onSelectCredential(credential: CredentialsEntity): void {
    if (this.choice) this.choice.selectedCredential = this.isSelected(credential) ? undefined : credential;
  }
}
