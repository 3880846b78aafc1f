import { inject } from '@angular/core';
import { SendOptions } from './api.models';
import { ApiService } from './api.service';
import { RequestEntity } from './request.entity';
import { DroppedAnswer } from '../async/dropped-answer';

type Fields = Partial<RequestEntity>;

export const LOADING: Fields = { IsShowLoading: true };
/** For what a page only decorates itself with: a refusal must not lead away from it. */
export const NO_REDIRECT: Fields = { IsRedirctLogin: false, IsRedirctNoAuthorize: false };

/** The request service in short, for classes that are little more than a list of server calls. */
export function injectRequests() {
  const apiService = inject(ApiService);
  return {
    data: <T>(Method: string, Data?: unknown, fields?: Fields, options?: SendOptions) =>
      apiService.getPromiseData<T>(new RequestEntity({ Method, Data, ...fields }), options),
    envelope: <T>(Method: string, Data?: unknown, fields?: Fields) =>
      apiService.getPromise<T>(new RequestEntity({ Method, Data, ...fields })),
    stream: <T>(Method: string, Data?: unknown, fields?: Fields) =>
      apiService.getResponse<T>(new RequestEntity({ Method, Data, ...fields })),
  };
}

/** For `catch`. An answer meant for another user stays a rejection, so that nobody carries on in his name. */
export function orElse<const T>(fallback: T): (reason: unknown) => T {
  return (reason) => {
    if (reason instanceof DroppedAnswer) throw reason;
    return fallback;
  };
}

/** The list of an answer; empty when there is none or the request fails. */
export async function listOrEmpty<T>(answer: Promise<T[] | null | undefined>): Promise<T[]> {
  return (await answer.catch(orElse(null))) ?? [];
}

export const keepUnlessEmpty = { keep: (list: readonly unknown[] | null) => !!list?.length };
