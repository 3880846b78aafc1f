import type { ApiService } from '../api/api.service';
import { encodeForm } from '../api/form';
import { RequestEntity } from '../api/request.entity';
import { postForm } from '../api/transport';
import { AppHelper } from '../app-helper/app-helper';
import { LanguageHelper } from '../language/language-helper';

const MOST_POLLS = 31;
const POLL_PAUSE = 1000;

/** Called exactly once: with the result, or without one when the check gave up or another took its place. */
export type StepCallback = (result?: string) => void;

let running: { callback: StepCallback; timer?: ReturnType<typeof setTimeout> } | undefined;

/** Polls the server for what the user did on a page of the mini program. One check runs at a time. */
export function checkStep(key: string, apiService: ApiService, callback: StepCallback, firstWait = 3000): void {
  endCheck();
  const check: typeof running = (running = { callback });
  const poll = async (count: number) => {
    const result = await getMiniResult(key, apiService);
    if (running !== check) return;
    if (result) return endCheck(result);
    if (count < MOST_POLLS) {
      check.timer = setTimeout(() => poll(count + 1), POLL_PAUSE);
      return;
    }
    // The user can't close the alert before leaving the mini program's page, where a payment may still be running.
    await AppHelper.alert(LanguageHelper.isEn ? 'That took too long. Please try again.' : '操作超时,请重新操作');
    if (running === check) endCheck();
  };
  check.timer = setTimeout(() => poll(1), firstWait);
}

/** Ends the check that reports to `callback`, if it is still the running one. */
export function stopStepCheck(callback?: StepCallback): void {
  if (running?.callback === callback) endCheck();
}

export async function getMiniResult(key: string, apiService: ApiService): Promise<string | undefined> {
  const token = apiService.apiConfig?.Token ?? '';
  const request = new RequestEntity({ Data: '{}', Token: token, Timeout: 2000 });
  request.Url = `${AppHelper.getApiUrl()}/home/CheckStep?${encodeForm({ key, token, sign: apiService.getSign(request) })}`;
  const answer = await postForm<string>(AppHelper.httpClient, request.Url, request).catch(() => undefined);
  return answer?.Status ? answer.Data : undefined;
}

function endCheck(result?: string): void {
  const ended = running;
  running = undefined;
  clearTimeout(ended?.timer);
  ended?.callback(result);
}
