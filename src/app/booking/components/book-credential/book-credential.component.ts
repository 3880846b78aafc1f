import { Component, EventEmitter, Input, Output, inject } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import checkmark from '@icons/checkmark.svg';
import createOutline from '@icons/create-outline.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { LanguageHelper } from '@app/core/language/language-helper';
import { SelectItem } from '@app/shared/components/select/select.component';
import { ChoiceRowComponent } from '@app/tmc/components/form-rows/choice-row.component';
import { TextRowComponent } from '@app/tmc/components/form-rows/text-row.component';
import { credentialsTypeName, documentLabel } from '@app/tmc/credential.pipe';
import { isExpired } from '@app/tmc/expired-documents';
import { documentNumber, maskNumber } from '@app/tmc/member/credential-rules';
import { CredentialsEntity, isSameCredential } from '@app/tmc/models/credential.models';
import { bookCredentialTexts } from './book-credential.texts';

addIcons({ checkmark, createOutline });

/** Shows the document that a passenger travels on, and lets the booker switch to another or correct it. */
@Component({
  selector: 'app-book-credential-comp',
  templateUrl: './book-credential.component.html',
  styleUrls: ['../../../tmc/components/form-rows/form-block.scss', './book-credential.component.scss'],
  imports: [ChoiceRowComponent, IonButton, IonIcon, TextRowComponent],
})
export class BookCredentialComponent {
  @Input() credential?: CredentialsEntity;
  @Input() credentials?: CredentialsEntity[];
  @Input() canEdit = true;
  @Input() isself = true;
  /** The passenger is not on the staff list, so his document is read-only. */
  @Input() isNotWihte?: boolean;
  @Input() canEditNumber = false;
  @Input() canEditSurname = false;
  @Input() canEditName = false;
  @Output() readonly savecredential = new EventEmitter<CredentialsEntity>();
  @Output() readonly modify = new EventEmitter<void>();
  @Output() readonly managementCredentials = new EventEmitter<void>();
  /** Emits when the user edits the name on the document. */
  @Output() readonly rename = new EventEmitter<void>();

  protected isModified = false;
  protected readonly isExpired = isExpired;
  protected readonly langOpt = bookCredentialTexts.chinese;
  private readonly router = inject(Router);

  protected get isEditable(): boolean {
    return this.canEdit && !this.isNotWihte;
  }

  protected get isEditing(): boolean {
    return this.isEditable && this.isModified;
  }

  protected get typeName(): string {
    return credentialsTypeName(this.credential?.Type) ?? '';
  }

  // Computed on each access, because pages load the list after `modify` and may change the same array.
  protected get choices(): SelectItem<CredentialsEntity>[] {
    return (this.credentials ?? []).map((value) => ({
      label: documentLabel(value, this.shownNumber(value)),
      value,
    }));
  }

  /** Compared by value, because the page may pass a copy of a listed document. */
  protected get listedCredential(): CredentialsEntity | undefined {
    return this.credentials?.find((listed) => isSameCredential(listed, this.credential ?? {}));
  }

  protected shownNumber(credential: CredentialsEntity): string | undefined {
    return credential.HideNumber;
  }

  protected onModify(): void {
    this.isModified = !this.isModified;
    if (this.isModified) this.modify.emit();
    else if (this.credential) this.savecredential.emit(this.credential);
  }

  protected onPick(credential: CredentialsEntity): void {
    this.credential = credential;
    this.savecredential.emit(credential);
  }

  protected onNumberChange(credential: CredentialsEntity, typed: string): void {
    credential.Number = documentNumber(typed);
    credential.HideNumber = maskNumber(credential.Number);
  }

  protected onMaintainCredentials(): void {
    this.managementCredentials.emit();
    this.router.navigate([this.managementRoute()], { queryParams: { addNew: true } });
  }

  protected managementRoute(): string {
    return LanguageHelper.isEn ? 'member-credential-management_en' : 'member-credential-management';
  }
}

/** The document block of the English pages, which show the whole number. */
@Component({
  selector: 'app-book-credential-comp_en',
  templateUrl: './book-credential.component.html',
  styleUrls: ['../../../tmc/components/form-rows/form-block.scss', './book-credential.component.scss'],
  imports: [ChoiceRowComponent, IonButton, IonIcon, TextRowComponent],
})
export class BookCredentialEnComponent extends BookCredentialComponent {
  protected override readonly langOpt = bookCredentialTexts.english;

  protected override shownNumber(credential: CredentialsEntity): string | undefined {
    return credential.Number;
  }

  protected override managementRoute(): string {
    return 'member-credential-management_en';
  }
}
