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

// A function, not a method: records are parsed from JSON and have no methods.
export function GetVariable<Variables extends object, Name extends keyof Variables>(
  record: BaseVariablesEntity<Variables>,
  name: Name,
): Variables[Name] | undefined {
  return variablesOf(record)[name];
}

/** Parses a JSON text and removes its nulls. Returns undefined if it is not valid JSON. */
export function parseJson<T>(text: string | null | undefined): T | undefined {
  try {
    return text ? withoutNulls(JSON.parse(text) ?? undefined) : undefined;
  } catch {
    return undefined;
  }
}

/** Some counts come as texts, and the text "0" is truthy. */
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
