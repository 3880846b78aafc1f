import { Component, ElementRef, EventEmitter, Input, Output, ViewChild } from '@angular/core';
import { IonIcon } from '@app/core/icons';

/**
 * A form row of the login and registration pages, with room for a button at its end. It takes the browser's own field: the
 * kit's would be a tenth of all that a newcomer's phone has to load before he can log in.
 */
@Component({
  selector: 'app-entry-row',
  template: `
    <label>
      <ion-icon aria-hidden="true" [name]="icon" />
      <input
        #field
        autocapitalize="off"
        spellcheck="false"
        [name]="name"
        [type]="type"
        [autocomplete]="autocomplete"
        [maxLength]="maxLength"
        [attr.inputmode]="inputMode"
        [attr.enterkeyhint]="enterKeyHint"
        [attr.aria-label]="hint"
        [placeholder]="hint"
        (input)="valueChange.emit(field.value)"
        (keydown.enter)="onEnter($event)"
      />
    </label>
    <ng-content />
  `,
  styleUrl: './entry-row.component.scss',
  imports: [IonIcon],
})
export class EntryRowComponent {
  @Input({ required: true }) name = '';
  @Input({ required: true }) icon = '';
  /** Stands in the empty field, and names it for screen readers. */
  @Input({ required: true }) hint = '';
  @Input({ required: true }) autocomplete: AutoFill = '';
  @Input() type: 'text' | 'tel' | 'password' = 'text';
  @Input() inputMode?: 'numeric';
  @Input() enterKeyHint?: 'go';
  @Input() maxLength = 100;
  @Output() readonly valueChange = new EventEmitter<string>();
  @Output() readonly enter = new EventEmitter<void>();
  @ViewChild('field', { static: true }) private readonly field?: ElementRef<HTMLInputElement>;

  @Input() set value(value: string | undefined) {
    const input = this.field?.nativeElement;
    // Written back while it is being composed, a Chinese word would be cut short.
    if (input && input.value !== value) input.value = value ?? '';
  }

  protected onEnter(event: Event): void {
    // That key also ends the composing of a word.
    if (!(event as KeyboardEvent).isComposing) this.enter.emit();
  }
}
