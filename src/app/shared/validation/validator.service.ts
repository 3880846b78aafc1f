import { Injectable } from '@angular/core';
import { LOADING, injectRequests } from '@app/core/api/requests';
import { SharedRequest } from '@app/core/async/shared-request';
import { Timers } from '@app/core/async/timers';
import { RuleEntry } from './halden/rules';
import { Validator } from './halden/validator';
import { VALIDATE_NAME, focusField, markedControls, markedField, scrollPast } from './marked-controls';

export type { RuleEntry };

export interface RuleSet {
  /** The server's record type, or a page's own name for its rules. */
  name: string;
  saveType: string;
  rule?: RuleEntry[] | null;
}

const FOCUS_DELAY_MS = 120;

const keyOf = (name: string, saveType: string) => JSON.stringify([name, saveType]);

/** Holds the rules for each record type and save action, and binds them to the marked inputs of a form. */
@Injectable({ providedIn: 'root' })
export class ValidatorService {
  private readonly requests = injectRequests();
  private readonly timers = new Timers();
  private readonly ruleSets = new Map<string, RuleSet>();
  private readonly ruleSetRequest = new SharedRequest((key: string) => this.loadRuleSet(key));
  private readonly boundRules = new WeakMap<HTMLElement, RuleSet['rule']>();

  async get(name: string, saveType: string): Promise<RuleSet> {
    const key = keyOf(name, saveType);
    const held = this.ruleSets.get(key);
    return held?.rule ? held : this.ruleSetRequest.get(key);
  }

  /** Adds a page's own rules. They replace earlier ones with the same name and save type. */
  add(ruleSet?: RuleSet | null): boolean {
    if (ruleSet) this.ruleSets.set(keyOf(ruleSet.name, ruleSet.saveType), ruleSet);
    return !!ruleSet;
  }

  /** Never rejects, and may be called again whenever the form has gained inputs. */
  async initialize(name: string, saveType: string, container: HTMLElement, isShowMessage = false): Promise<void> {
    try {
      const { rule } = await this.get(name, saveType);
      const controls = await markedControls(container);
      const childNodes = controls.filter((control) => this.boundRules.get(control) !== rule);
      childNodes.forEach((control) => this.boundRules.set(control, rule));
      const validator = new Validator({ IsShowMessage: isShowMessage });
      validator.Initialize();
      validator.InitializeControl(rule, { childNodes });
    } catch (reason) {
      console.warn(`No validation rules for ${name}`, reason);
    }
  }

  /** Scrolls to the record's first empty field and returns the message of that field, if it has one. */
  checkObjPropertiy(record: object, name: string, saveType: string, container: HTMLElement): string {
    const rule = this.ruleSets.get(keyOf(name, saveType))?.rule;
    const [member] = Object.entries(record).find(([, value]) => !value) ?? [];
    if (!rule || !member) return '';
    scrollPast(markedField(container, member));
    const message = rule.find((entry) => entry.Name === member)?.Message ?? '';
    if (message) this.timers.after(FOCUS_DELAY_MS, () => focusField(markedField(container, member)));
    return message;
  }

  addValidateName(element: Element | null | undefined, name: string, attribute = VALIDATE_NAME): void {
    element?.setAttribute(attribute, name);
  }

  load(Name: string, SaveType: string): Promise<RuleSet['rule']> {
    const method = 'ApiHomeUrl-Home-GetValidateRule';
    return this.requests.data(method, { Name, SaveType }, LOADING, { isForAnyUser: true });
  }

  private async loadRuleSet(key: string): Promise<RuleSet> {
    const [name, saveType]: [string, string] = JSON.parse(key);
    const ruleSet = { name, saveType, rule: await this.load(name, saveType) };
    this.add(ruleSet);
    return ruleSet;
  }
}
