import { withoutNulls } from '../api/nulls';

/** Base of the server's records. */
export class BaseEntity {}

/** A server record that carries extra named values in a JSON text. */
export class BaseVariablesEntity<Variables extends object = Record<string, unknown>> extends BaseEntity {
  Variables?: string;
  VariablesJsonObj?: Partial<Variables>;
}

/** The parsed `Variables` of a record, shared by all its readers; empty when the text is missing or broken. */
export function variablesOf<Variables extends object>(record: BaseVariablesEntity<Variables>): Partial<Variables> {
  return (record.VariablesJsonObj ??= parseJson<Partial<Variables>>(record.Variables) ?? {});
}

// A function, not a method: records come from JSON and have no prototype of ours.
export function GetVariable<Variables extends object, Name extends keyof Variables>(
  record: BaseVariablesEntity<Variables>,
  name: Name,
): Variables[Name] | undefined {
  return variablesOf(record)[name];
}

/** The value of a JSON text without its nulls, or nothing when it is not one. */
export function parseJson<T>(text: string | null | undefined): T | undefined {
  try {
    return text ? withoutNulls(JSON.parse(text) ?? undefined) : undefined;
  } catch {
    return undefined;
  }
}

/** The server writes some counts as texts, and "0" would pass for something. */
export const countOf = (count?: number | string) => Number(count) || 0;

/** A failed request or a logged exception. */
export class ExceptionEntity {
  Error?: unknown;
  Method?: string;
  Message?: string;
  Tag?: string;
  TimeStamp?: string;
}

export enum FlightCabinFareType {
  Pub = 1,
  Net = 2,
  Agreement = 4,
  Official = 8,
}
