import { inject } from '@angular/core';
import { Observable, firstValueFrom } from 'rxjs';
import { ResponseEntity, SendOptions, accepted } from './api.models';
import { ApiService } from './api.service';
import { RequestEntity } from './request.entity';
import { reportProgramError } from '../app-helper/dialogs';
import { getApiUrl } from '../app-helper/server-address';
import { DroppedAnswer } from '../async/dropped-answer';

type Fields = Partial<RequestEntity>;

export const LOADING: Fields = { IsShowLoading: true };
/** For what a page only decorates itself with, or the app asks for by itself: a refusal must neither lead away nor log out. */
export const NO_REDIRECT: Fields = { IsRedirctLogin: false, IsRedirctNoAuthorize: false };
/** For what must not be done twice. Who left its page while the server was slow finds the button free again. */
export const ONCE: SendOptions = { isOnce: true };

/** `target` is a method or, from "/" on, a path of the server that answers without one. */
function requestOf(target: string, Data?: unknown, fields?: Fields): RequestEntity {
  const address = target.startsWith('/') ? { Url: getApiUrl() + target } : { Method: target };
  return new RequestEntity({ ...address, Data, ...fields });
}

/** How the app asks its server: by a method, its Data, and whatever else the request is to carry. */
export function injectRequests() {
  const apiService = inject(ApiService);
  return {
    data: <T>(target: string, Data?: unknown, fields?: Fields, options?: SendOptions) =>
      apiService.getPromiseData<T>(requestOf(target, Data, fields), options),
    envelope: <T>(target: string, Data?: unknown, fields?: Fields, options?: SendOptions) =>
      apiService.getPromise<T>(requestOf(target, Data, fields), options),
    stream: <T>(target: string, Data?: unknown, fields?: Fields) =>
      apiService.getResponse<T>(requestOf(target, Data, fields)),
    /** Not sent: for a request that goes out unsigned, or as the address of a page. */
    unsent: requestOf,
  };
}

/** The Data of a stream's answer. A refusal rejects, or it would read as an empty list. */
export async function dataOf<T>(answers: Observable<ResponseEntity<T>>): Promise<T> {
  return accepted(await firstValueFrom(answers));
}

/** For `catch`. An answer for which nobody waits any more stays a rejection, so that nobody carries on with it. */
export function orElse<const T>(fallback: T): (reason: unknown) => T {
  return (reason) => {
    if (reason instanceof DroppedAnswer) throw reason;
    reportProgramError(reason);
    return fallback;
  };
}

/** The list of an answer; empty when there is none or the request fails. */
export async function listOrEmpty<T>(answer: Promise<T[] | null | undefined>): Promise<T[]> {
  return (await answer.catch(orElse(null))) ?? [];
}

export const keepUnlessEmpty = { keep: (list: readonly unknown[] | null) => !!list?.length };
