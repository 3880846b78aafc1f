import { setUpKind } from './control-kinds';
import { BindEvent, GetAttribute, LoadCssFile } from './elements';
import { LoadConfig } from './records';
import { RuleEntry, passesRule } from './rules';

export interface ValidateHandle {
  Function: () => boolean;
  Message?: string | null;
}

export interface ValidateInfo {
  Control: HTMLElement;
  Handles: ValidateHandle[];
  Message: string;
  /** The element beside the control that shows the message. */
  Content: HTMLElement;
}

const NEUTRAL_CLASS = 'validshowmess';
const PASSED_TEXT = '\u00a0'.repeat(7);

/** Shared by all validators, so that a control that is bound again does not show two messages. */
const messageElements = new WeakMap<HTMLElement, HTMLElement>();

/** Checks form controls against the rule entries that they name, and marks them as passed or failed. */
export class Validator {
  Validations: ValidateInfo[] = [];
  StyleFile = '';
  PropertyName = 'ValidateName';
  /** Whether a message is visible before its control's first check. */
  IsShowMessage = true;

  constructor(config?: Partial<Validator>) {
    LoadConfig<Validator>(this, config);
  }

  Initialize(): void {
    LoadCssFile(this.StyleFile);
  }

  InitializeControl(entries?: RuleEntry[] | null, container: { childNodes: ArrayLike<Node> } = document): void {
    this.LoadControl(entries, container.childNodes);
  }

  LoadControl(entries: RuleEntry[] | null | undefined, nodes: ArrayLike<Node>): void {
    for (const node of Array.from(nodes)) {
      this.LoadControl(entries, node.childNodes);
      if (!(node instanceof HTMLElement)) continue;
      const names = GetAttribute(node, this.PropertyName)?.split(',') ?? [];
      const named = entries?.filter((entry) => names.includes(entry.Name));
      named?.forEach((entry) => this.AddControlRegularValidate(node, entry));
    }
  }

  AddControlRegularValidate(control: HTMLElement, entry: RuleEntry): void {
    const { read, events } = setUpKind(control, entry);
    const info = this.GetValidateInfo(control) ?? this.PushValidateInfo(control, entry.Message ?? '');
    this.bindMessageEvents(info, entry);
    events.forEach(([target, name]) => BindEvent(target, name, () => this.Validate(info)));
    entry.Rules?.forEach((rule) =>
      info.Handles.push({ Function: () => passesRule(read(), rule), Message: rule.Message }),
    );
  }

  GetValidateInfo(control: HTMLElement): ValidateInfo | undefined {
    return this.Validations.find((info) => info.Control === control);
  }

  Validate(info?: ValidateInfo): boolean {
    if (!info) return false;
    const failed = this.GetValidateHandle(info);
    this.SetControlValidateStyle(info.Control, failed);
    this.Message(info, failed);
    return !failed;
  }

  /** Checks every control, also those after the first failure, so that each shows its state. */
  ValidateSubmit(): boolean {
    return this.Validations.map((info) => this.Validate(info)).every(Boolean);
  }

  /** A click on the button has its usual effect only when the form passes. */
  AddButtonClick(button: HTMLElement): void {
    button.onclick = () => this.ValidateSubmit();
  }

  GetValidateHandle({ Handles }: ValidateInfo): ValidateHandle | undefined {
    return Handles.find((handle) => !handle.Function());
  }

  SetControlValidateStyle(control: HTMLElement, failed?: ValidateHandle): void {
    control.classList.toggle('validctrlerror', !!failed);
    control.classList.toggle('validctrlsucess', !failed);
  }

  Message({ Content, Message }: ValidateInfo, failed?: ValidateHandle): void {
    if (failed) showMessage(Content, failed.Message || Message, 'validerrormess');
    else showMessage(Content, PASSED_TEXT, 'validsucessmess');
  }

  private PushValidateInfo(Control: HTMLElement, Message: string): ValidateInfo {
    const Content = messageElements.get(Control) ?? this.messageElementFor(Control, Message);
    messageElements.set(Control, Content);
    const info = { Control, Message, Content, Handles: [] };
    this.Validations.push(info);
    return info;
  }

  private messageElementFor({ parentElement }: HTMLElement, message: string): HTMLElement {
    const prepared = parentElement?.querySelector<HTMLElement>(`:scope > [class="${NEUTRAL_CLASS}"]`);
    if (prepared) return prepared;
    const element = document.createElement('span');
    showMessage(element, message, NEUTRAL_CLASS);
    if (!this.IsShowMessage) element.style.display = 'none';
    parentElement?.append(element);
    return element;
  }

  private bindMessageEvents({ Control, Content, Message }: ValidateInfo, entry: RuleEntry): void {
    if (entry.ShowMessageEvent) {
      BindEvent(Control, entry.ShowMessageEvent, () => showMessage(Content, Message, NEUTRAL_CLASS));
    }
    if (entry.HideMessageEvent) {
      BindEvent(Control, entry.HideMessageEvent, () => {
        Content.textContent = Message;
        Content.style.display = 'none';
      });
    }
  }
}

function showMessage(element: HTMLElement, text: string, className: string): void {
  element.textContent = text;
  element.className = className;
  element.style.display = '';
}
