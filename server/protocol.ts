import type { Session } from './world/accounts';
import type { World } from './world/world';

export const TOKEN = '0123456789ABCDEF0123456789ABCDEF';

export interface Envelope {
  Status: boolean;
  Data?: unknown;
  Message?: string;
  Code?: string;
}

export interface OpenCall<Data = unknown> {
  data: Data;
  /** All fields of the request's form, not only Data. */
  fields: Record<string, string>;
  world: World;
  /** The address under which the client reached the server. */
  origin: string;
  session?: Session;
}

export interface Call<Data = unknown> extends OpenCall<Data> {
  session: Session;
}

export interface Method {
  answer(call: OpenCall): unknown;
  needsLogin: boolean;
  isSigned: boolean;
}

/** The methods by name. If clients call a method at a fixed path, its name is that path, in lower case. */
export type Methods = Record<string, Method>;

/** A method for logged-in users. Its result is the response's Data. */
export function method<Data>(answer: (call: Call<Data>) => unknown, { isSigned = true } = {}): Method {
  return { answer, needsLogin: true, isSigned };
}

/** A method that needs no login. */
export function openMethod<Data>(answer: (call: OpenCall<Data>) => unknown, { isSigned = true } = {}): Method {
  return { answer, needsLogin: false, isSigned };
}

/** Returned or thrown by a method that sets the whole envelope. */
export class Answer {
  constructor(readonly envelope: Envelope) {}
}

export function refuse(Message?: string, Code?: string): never {
  throw new Answer({ Status: false, Message, Code });
}
