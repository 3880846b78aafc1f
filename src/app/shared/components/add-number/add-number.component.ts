import { Component, EventEmitter, Input, Output } from '@angular/core';
import addOutline from '@icons/add-outline.svg';
import removeOutline from '@icons/remove-outline.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { textTable, localize } from '@app/core/language/text-table';

addIcons({ addOutline, removeOutline });

const addNumberTexts = textTable(
  { less: '减少', more: '增加', number: '数量' },
  { less: 'Decrease', more: 'Increase', number: 'Number' },
);

/** A number between a minus and a plus; it can also be typed. */
@Component({
  selector: 'app-add-number',
  templateUrl: './add-number.component.html',
  styleUrl: './add-number.component.scss',
  imports: [IonIcon],
})
export class AddNumberComponent {
  @Input() addNumber = 0;
  @Input() useInput = true;
  @Input() type = 'tel';
  @Input() disabled = false;
  @Input() min = -Infinity;
  @Input() max = Infinity;
  @Output() readonly addNumberChange = new EventEmitter<number>();
  /** Emits when the user taps the number. */
  @Output() readonly hasFocus = new EventEmitter<void>();

  protected readonly langOpt = localize(addNumberTexts);

  onAdd(step: 1 | -1, event?: Event): void {
    event?.stopPropagation();
    if (this.canStep(step)) this.take(Number(this.addNumber) + step);
  }

  onHasFocus(event?: Event): void {
    event?.stopPropagation();
    if (!this.disabled) this.hasFocus.emit();
  }

  protected canStep(step: 1 | -1): boolean {
    return !this.disabled && (step < 0 ? this.addNumber > this.min : this.addNumber < this.max);
  }

  protected clear(field: HTMLInputElement): void {
    field.value = '';
  }

  /** If the text is empty or not a whole number, the field shows the previous number again. */
  protected commit(field: HTMLInputElement): void {
    if (/^-?\d+$/.test(field.value.trim())) this.take(Number(field.value));
    field.value = String(this.addNumber);
  }

  private take(wanted: number): void {
    const number = Math.min(this.max, Math.max(this.min, wanted));
    if (number === this.addNumber) return;
    this.addNumber = number;
    this.addNumberChange.emit(number);
  }
}
