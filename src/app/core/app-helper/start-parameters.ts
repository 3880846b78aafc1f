import { decode, decodeLegacy, parametersOf, rawParameter, splitAt } from '../routing/paths';

const parameters: Record<string, string | undefined> = {};

export function initlizeQueryParamers(address = location.href): void {
  Object.assign(parameters, parametersOf(address));
}

/** The map itself, not a copy: what is put into it travels with every later request. */
export const getQueryParamers = () => parameters;

export function setQueryParamers(name: string, value: string): void {
  parameters[name] = value;
}

/** The name stays, so the server goes on receiving it as an empty field. */
export function removeQueryParamers(name: string): void {
  if (parameters[name]) parameters[name] = undefined;
}

/** Reads the address's own query, the one before the "#". */
export const getQueryString = (name: string) => decodeLegacy(rawParameter(location.search.slice(1), name) ?? '');

export const checkQueryString = (name: string) => rawParameter(location.search.slice(1), name) !== undefined;

export function getValueFromQueryString(name: string, text: string): string {
  const query = text.includes('?') ? splitAt(text, '?')[1] : text;
  return decode(decodeLegacy(rawParameter(query, name) ?? ''));
}

/** The address that the app was opened with, before any navigation or login changed it. */
export const LaunchUrl = location.href;
