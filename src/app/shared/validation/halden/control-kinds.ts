import { BindEvent, GetAttribute, GetFileSize } from './elements';
import { CheckedValue, RuleEntry } from './rules';

/** How one kind of control is read, and on which events it is checked. */
export interface ControlKind {
  read: () => CheckedValue;
  events: [target: EventTarget, name: string][];
}

type TextControl = HTMLInputElement | HTMLTextAreaElement;

const PLACEHOLDER_CLASS = 'ctrlshow';
const TEXT_TYPES = new Set(
  'text number email url range date month week time datetime search datetime-local textarea password hidden'.split(' '),
);

const isText = (control: Element): control is TextControl =>
  (control instanceof HTMLInputElement || control instanceof HTMLTextAreaElement) && TEXT_TYPES.has(control.type);

/** Also makes the control's `ShowValue` act as its placeholder. */
export function setUpKind(control: HTMLElement, entry: RuleEntry): ControlKind {
  const kind = singleKind(control, entry);
  const isEventValidate = entry.IsEventValidate ?? true;
  if (kind) return isEventValidate ? kind : { ...kind, events: [] };
  const boxes = isEventValidate ? Array.from(control.querySelectorAll('input')) : [];
  const events: ControlKind['events'] = boxes.map((box) => [box, 'click']);
  if (entry.ValidateEvent) events.push([control, entry.ValidateEvent]);
  return { read: () => GetCheckBoxListValue(control), events };
}

function singleKind(control: HTMLElement, entry: RuleEntry): ControlKind | undefined {
  if (isText(control)) return textKind(control);
  if (control instanceof HTMLInputElement && control.type === 'file') return fileKind(control, entry);
  if (control instanceof HTMLSelectElement && !control.multiple) return listKind(control);
  return undefined;
}

function textKind(control: TextControl): ControlKind {
  const placeholder = GetAttribute(control, 'ShowValue');
  const showPlaceholder = (text: string) => {
    control.value = text;
    control.classList.toggle(PLACEHOLDER_CLASS, !!text);
  };
  if (placeholder !== null) {
    BindEvent(control, 'focus', () => control.value === placeholder && showPlaceholder(''));
    BindEvent(control, 'blur', () => !control.value && showPlaceholder(placeholder));
  }
  return {
    // The server's patterns are written for a single line.
    read: () => (control.value === placeholder ? '' : control.value.replace(/\r?\n/g, 'br')),
    events: [[control, 'blur']],
  };
}

function listKind(control: HTMLSelectElement): ControlKind {
  const placeholder = GetAttribute(control, 'ShowValue');
  if (placeholder !== null) {
    BindEvent(control, 'change', () => {
      if (control.value !== placeholder) control.classList.remove(PLACEHOLDER_CLASS);
      else if (!placeholder) control.classList.add(PLACEHOLDER_CLASS);
    });
  }
  return { read: () => control.value, events: [[control, 'change']] };
}

function fileKind(control: HTMLInputElement, { Rules }: RuleEntry): ControlKind {
  const sizes = () => GetFileSize(control) ?? 0;
  const names = () => Array.from(control.files ?? [], (file) => file.name);
  return { read: Rules?.some((rule) => rule.IsRange) ? sizes : names, events: [[control, 'change']] };
}

function GetCheckBoxListValue(control: HTMLElement): string {
  return Array.from(control.querySelectorAll('input'))
    .filter((box) => box.checked)
    .map((box) => GetAttribute(box.parentElement, 'RealValue') ?? box.value)
    .join(',');
}
