import { Component, EventEmitter, Input, Output } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';
import addCircleOutline from '@icons/add-circle-outline.svg';
import closeCircle from '@icons/close-circle.svg';
import { addIcons } from '@app/core/icons';
import { textTable, localize } from '@app/core/language/text-table';
import { isImeConfirmation } from '@app/core/typed-text';
import { PAGE_CONTROLS } from '@app/shared/page-controls';

addIcons({ addCircleOutline, closeCircle });

const buttonNames = textTable({ add: '添加接收人', remove: '删除' }, { add: 'Add a recipient', remove: 'Remove' });

const kindTexts = {
  email: { intro: '邮件将发送到下列邮件地址：', label: '邮箱:', field: '邮箱地址：', hint: '请输入邮箱地址' },
  tel: { intro: '短信将发送到下列手机号：', label: '手机号:', field: '手机号：', hint: '请输入手机号' },
};

/** Shows either the recipients of a notice, or the form that adds one. */
@Component({
  selector: 'app-recipients',
  templateUrl: './recipients.component.html',
  styleUrl: './recipients.component.scss',
  imports: [PAGE_CONTROLS, IonInput],
  host: { class: 'ui-card ui-card__pad' },
})
export class RecipientsComponent {
  @Input() kind: keyof typeof kindTexts = 'email';
  @Input() recipients: string[] = [];
  @Input() isAdding = false;
  @Output() readonly recipientsChange = new EventEmitter<string[]>();
  @Output() readonly isAddingChange = new EventEmitter<boolean>();

  protected readonly buttonNames = localize(buttonNames);
  protected draft = '';

  protected get langOpt() {
    return kindTexts[this.kind];
  }

  protected beginAdding(draft = ''): void {
    this.draft = draft;
    this.isAddingChange.emit(true);
  }

  protected onEnter(event: Event): void {
    if (!isImeConfirmation(event)) this.add();
  }

  add(): void {
    const { draft, recipients } = this;
    if (draft && !recipients.includes(draft)) this.recipientsChange.emit([...recipients, draft]);
    this.isAddingChange.emit(false);
  }

  protected remove(recipient: string): void {
    this.recipientsChange.emit(this.recipients.filter((one) => one !== recipient));
  }
}
