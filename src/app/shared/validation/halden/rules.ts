export interface ValidateRule {
  /** A regular expression, or for a range "min" or "min-max". */
  Pattern: string;
  Options?: string | null;
  IsRange?: boolean;
  Message?: string | null;
}

/** The rules for one field, as the server sends them. */
export interface RuleEntry {
  Name: string;
  Message?: string;
  Rules?: ValidateRule[] | null;
  /** If false, only `ValidateSubmit` checks the field. */
  IsEventValidate?: boolean;
  ShowMessageEvent?: string;
  HideMessageEvent?: string;
  /** A further event on which a check-box list is checked. */
  ValidateEvent?: string;
}

export type CheckedValue = string | number | (string | number)[];

export function passesRule(value: CheckedValue, rule: ValidateRule): boolean {
  if (!Array.isArray(value)) return rule.IsRange ? isInRange(value, rule) : matches(String(value), rule);
  return value.length ? value.every((item) => passesRule(item, rule)) : passesRule(rule.IsRange ? 0 : '', rule);
}

function matches(text: string, { Pattern, Options }: ValidateRule): boolean {
  try {
    return new RegExp(Pattern, Options ?? '').test(text);
  } catch {
    // Some of the server's patterns are invalid in JavaScript. They must not block the user: the server checks again on saving.
    return true;
  }
}

function isInRange(value: string | number, { Pattern }: ValidateRule): boolean {
  const number = typeof value === 'number' ? value : parseFloat(value.replace(/[^\d|^-]/g, ''));
  const [least = NaN, most = Infinity] = Pattern.split('-').map((bound) => parseFloat(bound));
  return number >= least && number <= most;
}
