type Control = HTMLInputElement | HTMLSelectElement | HTMLTextAreaElement;
type Entry = [name: string, value: string | string[]];

export interface FormEntry {
  name: string;
  value: unknown;
}

const controlsOf = (container: ParentNode) =>
  Array.from(container.querySelectorAll<Control>('input, select, textarea')).filter((control) => control.name);
const named = (controls: Control[], name: string) => controls.filter((control) => control.name === name);
const isEnabled = (control: Control) => !control.hasAttribute('disabled');
const isJoined = (control: Control) => control.getAttribute('ismul') === 'true';
const isInput = (control: Control) => control instanceof HTMLInputElement;
const isPlain = ({ type }: Control) => type !== 'radio' && type !== 'checkbox';
/** A checkbox without a value of its own means yes or no. */
const isYesNo = (box: HTMLInputElement) => box.value === 'on';

function valueOf(control: Control): string | string[] {
  const hasSeveral = control instanceof HTMLSelectElement && control.multiple;
  return hasSeveral ? Array.from(control.selectedOptions, (option) => option.value) : control.value;
}

const textOf = (control: Control) => String(valueOf(control)).trim();
const joined = (controls: Control[]) => controls.map(textOf).join(',');

/** The values of the named controls as a record. */
export function GetDto(container: ParentNode): Record<string, string | string[]> {
  const controls = controlsOf(container);
  const enabled = controls.filter(isEnabled);
  const plainEntries = enabled
    .filter(isPlain)
    .map((control): Entry => [
      control.name,
      isJoined(control) ? joined(named(enabled, control.name)) : valueOf(control),
    ]);
  return Object.fromEntries([...plainEntries, ...choiceEntries(controls)]);
}

/** The values of the named controls as a form body. */
export function GetForm(container: ParentNode): FormData {
  const controls = controlsOf(container);
  const plain = controls.filter(isEnabled).filter(isPlain);
  const form = new FormData();
  for (const control of plain) {
    const { name } = control;
    if (!isJoined(control)) form.append(name, textOf(control));
    else if (control === named(plain, name).find(isJoined)) form.append(name, joined(named(controls, name)));
  }
  choiceEntries(controls).forEach(([name, value]) => form.append(name, String(value)));
  return form;
}

function choiceEntries(controls: Control[]): Entry[] {
  const enabled = controls.filter(isEnabled);
  const namesOf = (type: string) => [...new Set(enabled.filter((one) => one.type === type).map((one) => one.name))];
  const radios = namesOf('radio').flatMap((name): Entry[] => {
    const chosen = named(controls, name).find((one) => isInput(one) && one.type === 'radio' && one.checked);
    return chosen ? [[name, textOf(chosen)]] : [];
  });
  const boxes = namesOf('checkbox').map((name): Entry => [
    name,
    named(enabled, name).filter(isInput).flatMap(checkboxValue).join(','),
  ]);
  return [...radios, ...boxes];
}

function checkboxValue(box: HTMLInputElement): string | string[] {
  if (isYesNo(box)) return String(box.checked);
  return box.checked ? textOf(box) : (box.getAttribute('uncheckvalue') ?? []);
}

export function SetDto(container: ParentNode, record: object): void {
  const entries = Object.entries(record).map(([name, value]) => ({ name, value }));
  SetForm(container, entries);
}

export function SetForm(container: ParentNode, entries: FormEntry[]): void {
  const controls = controlsOf(container);
  entries.forEach(({ name, value }) => write(named(controls, name), value));
}

function write(group: Control[], value: unknown): void {
  const [first] = group;
  if (!first || first.type === 'file') return;
  if (isPlain(first)) return writePlain(group, first, value);
  const parts = partsOf(value);
  for (const input of group.filter(isInput)) {
    if (first.type === 'radio') input.checked = value === (typeof value === 'number' ? +input.value : input.value);
    else input.checked = parts.includes(input.value) || (isYesNo(input) && parts.includes('true'));
  }
}

function writePlain(group: Control[], first: Control, value: unknown): void {
  const placeholder = first.getAttribute('ShowValue');
  const isEmpty = !value || (Array.isArray(value) && !value.length);
  const parts = partsOf(value);
  group.forEach((control, index) => {
    if (placeholder !== null && isEmpty) control.value = placeholder;
    else if (isJoined(first)) control.value = parts[index] ?? control.value;
    else if (control instanceof HTMLSelectElement && control.multiple && Array.isArray(value)) {
      Array.from(control.options).forEach((option) => (option.selected = parts.includes(option.value)));
    } else control.value = String(value ?? '');
  });
}

const partsOf = (value: unknown) => (value === undefined || value === null ? [] : String(value).split(','));
