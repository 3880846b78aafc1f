import { inject } from '@angular/core';
import { UserScope } from '../identity/user-scope';

export interface SharedRequestOptions<T> {
  /** Hold the answer for later callers: every answer, or those that pass the test. A failure is never held. */
  cache?: boolean | ((answer: T) => boolean);
}

type RequestKey = string | number | void;

/** Runs one request at a time for each key and shares its answer. Other arguments of later callers are ignored. */
export class SharedRequest<T, Key extends RequestKey = void, Given extends unknown[] = []> {
  private readonly pending = new Map<Key, Promise<T>>();
  private readonly held = new Map<Key, T>();

  constructor(
    private readonly load: (key: Key, ...given: Given) => Promise<T>,
    private readonly options: SharedRequestOptions<T> = {},
  ) {}

  /** The held answer, else that of the running request, else that of a new one. */
  get(key: Key, ...given: Given): Promise<T> {
    return this.held.has(key) ? Promise.resolve(this.held.get(key) as T) : this.refresh(key, ...given);
  }

  /** Like `get`, but ignores the held answer, which stays if the request fails. */
  refresh(key: Key, ...given: Given): Promise<T> {
    return this.pending.get(key) ?? this.start(key, given);
  }

  peek(key: Key): T | undefined {
    return this.held.get(key);
  }

  /** Forgets the held answers. Running requests still answer their callers, but their answers are neither shared nor held. */
  forget(): void {
    this.pending.clear();
    this.held.clear();
  }

  private start(key: Key, given: Given): Promise<T> {
    const { cache } = this.options;
    const isOurs = () => this.pending.get(key) === request;
    const request: Promise<T> = this.load(key, ...given)
      .then((answer) => {
        if (isOurs() && (typeof cache === 'function' ? cache(answer) : cache)) this.held.set(key, answer);
        return answer;
      })
      .finally(() => isOurs() && this.pending.delete(key));
    this.pending.set(key, request);
    return request;
  }
}

/** A shared request for data of the user: forgotten when the user changes, and late answers are dropped. */
export function userRequest<T, Key extends RequestKey = void, Given extends unknown[] = []>(
  load: (key: Key, ...given: Given) => Promise<T>,
  options?: SharedRequestOptions<T>,
): SharedRequest<T, Key, Given> {
  const userScope = inject(UserScope);
  const request = new SharedRequest((key: Key, ...given: Given) => userScope.keep(load(key, ...given)), options);
  userScope.onChange(() => request.forget());
  return request;
}
