/** The envelope of every answer. */
export interface ResponseEntity<T = unknown> {
  Status: boolean;
  Data: T;
  Message?: string;
  Code?: string;
}

/** The Data of an answer. A refusal throws its Message, or the envelope when it has none. */
export function accepted<T>(answer: ResponseEntity<T>): T {
  if (!answer.Status) throw answer.Message || answer;
  return answer.Data;
}

export interface ApiConfig {
  Token: string;
  /** Base addresses by method family. */
  Urls: Record<string, string | undefined>;
}

export const KEY_API_CONFIG_CACHE_KEY = 'KEY_API_CONFIG_CACHE_KEY';

export interface LoadingState {
  isLoading: boolean;
  msg: string;
}

export interface SendOptions {
  /** The answer counts even when the user has changed meanwhile: for logins and for what is the same for everybody. */
  isForAnyUser?: boolean;
  /** Asked for again while the first is out, also from another page, it is one request: for orders, payments and changes. */
  isOnce?: boolean;
  /** What makes two of them the same. Else it is all that they send. */
  onceKey?: string;
}
