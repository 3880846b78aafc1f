import { NgTemplateOutlet } from '@angular/common';
import { Component, Input, ViewChild } from '@angular/core';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { CredentialsComponent } from '../../components/credentials/credentials.component';
import { CredentialPipe } from '../../credential.pipe';
import { CredentialsEntity, CredentialsType } from '../../models/credential.models';
import { selectPassengerTexts } from './select-passenger.texts';
import { credentialsRemarks } from './selection-rules';
import { PassengerChoice } from './staff-directory';

/** Offers the documents of a chosen passenger, and notes in the choice which one is picked. */
@Component({
  selector: 'app-passenger-documents',
  templateUrl: './passenger-documents.component.html',
  styleUrl: './passenger-documents.component.scss',
  imports: [CredentialPipe, CredentialsComponent, IonRadio, IonRadioGroup, NgTemplateOutlet],
})
export class PassengerDocumentsComponent {
  @Input({ required: true }) choice?: PassengerChoice;
  @Input() langOpt = selectPassengerTexts.base;
  @Input() filteredCredentialsTypes: CredentialsType[] = [];
  @Input() isNumberShownInFull = false;
  /** There while the new document is the picked one. */
  @ViewChild(CredentialsComponent) form?: CredentialsComponent;

  protected readonly credentialsRemarks = credentialsRemarks;

  protected isSelected(credential: CredentialsEntity): boolean {
    return credential === this.choice?.selectedCredential;
  }

  protected onSelectCredential(credential: CredentialsEntity): void {
    if (this.choice) this.choice.selectedCredential = this.isSelected(credential) ? undefined : credential;
  }
}
