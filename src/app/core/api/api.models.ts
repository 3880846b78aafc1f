/** The envelope of every answer. */
export interface ResponseEntity<T = unknown> {
  Status: boolean;
  Data: T;
  Message?: string;
  Code?: string;
}

/** Returns the Data of an answer. If the server has refused the request, throws its Message, or the envelope if there is none. */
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
  /** Accept the answer even if the user has changed meanwhile: for logins, and for data that is the same for all users. */
  isForAnyUser?: boolean;
  /** While the same request is running, even from another page, share its answer: for orders, payments and changes. */
  isOnce?: boolean;
  /** With `isOnce`, requests with the same key count as the same. By default, the key is the data that they send. */
  onceKey?: string;
}
