import { inject } from '@angular/core';
import { Observable, firstValueFrom } from 'rxjs';
import { ResponseEntity, SendOptions, accepted } from './api.models';
import { ApiService } from './api.service';
import { RequestEntity } from './request.entity';
import { reportProgramError } from '../app-helper/dialogs';
import { getApiUrl } from '../app-helper/server-address';
import { CancelledError } from '../async/cancelled-error';

type Fields = Partial<RequestEntity>;

export const LOADING: Fields = { IsShowLoading: true };
/** For optional data and background requests: if the server refuses, the user stays on the page and logged in. */
export const NO_REDIRECT: Fields = { IsRedirctLogin: false, IsRedirctNoAuthorize: false };
/** For requests that must not be sent twice. They reject with `isOffline` if they were never sent. */
export const ONCE: SendOptions = { isOnce: true };

/** `target` is a method or, if it begins with "/", a path on the server. */
function requestOf(target: string, Data?: unknown, fields?: Fields): RequestEntity {
  const address = target.startsWith('/') ? { Url: getApiUrl() + target } : { Method: target };
  return new RequestEntity({ ...address, Data, ...fields });
}

/** Returns functions that send a request. Each takes a method, its Data and further request fields. */
export function injectRequests() {
  const apiService = inject(ApiService);
  return {
    data: <T>(target: string, Data?: unknown, fields?: Fields, options?: SendOptions) =>
      apiService.getPromiseData<T>(requestOf(target, Data, fields), options),
    envelope: <T>(target: string, Data?: unknown, fields?: Fields, options?: SendOptions) =>
      apiService.getPromise<T>(requestOf(target, Data, fields), options),
    stream: <T>(target: string, Data?: unknown, fields?: Fields) =>
      apiService.getResponse<T>(requestOf(target, Data, fields)),
    /** Creates a request without sending it, for unsigned requests and for addresses of pages. */
    unsent: requestOf,
  };
}

/** The Data of a stream's answer. Rejects if the server refuses: otherwise a refusal would look like an empty list. */
export async function dataOf<T>(answers: Observable<ResponseEntity<T>>): Promise<T> {
  return accepted(await firstValueFrom(answers));
}

/** For `catch`: returns `fallback` after a failure. A `CancelledError` stays a rejection, so the caller does not continue. */
export function orElse<const T>(fallback: T): (reason: unknown) => T {
  return (reason) => {
    if (reason instanceof CancelledError) throw reason;
    reportProgramError(reason);
    return fallback;
  };
}

/** The list of an answer; empty when there is none or the request fails. */
export async function listOrEmpty<T>(answer: Promise<T[] | null | undefined>): Promise<T[]> {
  return (await answer.catch(orElse(null))) ?? [];
}

export const cacheUnlessEmpty = { cache: (list: readonly unknown[] | null) => !!list?.length };
