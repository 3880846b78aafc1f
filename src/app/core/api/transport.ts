import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { Observable, TimeoutError, firstValueFrom, timeout } from 'rxjs';
import { getApiUrl } from '../app-helper/server-address';
import { AppConfig } from '../config/app-config';
import { startTexts } from '../language/language';
import { ApiConfig, ResponseEntity } from './api.models';
import { FORM_HEADERS, encodeForm } from './form';
import { withoutNulls } from './nulls';

export const proxyUrl = () => `${getApiUrl()}/Home/Proxy`;

/** The method's own address, when the configuration has one for its family. */
export function familyUrl(config: ApiConfig | null | undefined, method = ''): string | undefined {
  const [family, controller, action] = method.split('-');
  const base = config?.Urls?.[family];
  return base ? `${base}/${controller}/${action}` : undefined;
}

export function timeLimit(requestTimeout?: number): number {
  const limit = requestTimeout || AppConfig.apiTimemoutTime;
  return limit < 1000 ? limit * 1000 : limit;
}

/** Posts the fields unchanged and returns the envelope, whatever its Status. A failure rejects with a text for the user. */
export function postForm<T>(http: HttpClient, url: string, fields: object, limit = timeLimit()) {
  return envelopeOf(http.post<ResponseEntity<T>>(url, encodeForm(fields), { headers: FORM_HEADERS }), limit);
}

export async function envelopeOf<T>(
  exchange: Observable<ResponseEntity<T>>,
  limit: number,
): Promise<ResponseEntity<T>> {
  const answer = await firstValueFrom(exchange.pipe(timeout(limit))).catch((error) => {
    if (error instanceof TimeoutError) throw startTexts.getApiTimeoutTip();
    throw error instanceof HttpErrorResponse ? startTexts.getNetworkErrorTip() : error;
  });
  if (!answer || typeof answer !== 'object') throw startTexts.getNetworkErrorTip();
  // If `Data` itself is null, it stays null, as the callers' types declare.
  return answer.Data === null ? { ...withoutNulls(answer), Data: answer.Data } : withoutNulls(answer);
}
