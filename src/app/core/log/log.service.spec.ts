import { TestBed } from '@angular/core/testing';
import { fakeApi, networkFailure, refusal } from '@testing/fake-api';
import { settle } from '@testing/render';
import { AppHelper } from '../app-helper/app-helper';
import { LogService } from './log.service';

const ADD = 'ApiLogUrl-Error-Add';

describe('LogService', () => {
  const sent = () => fakeApi().sent<Record<string, string>>(ADD);

  async function passSteps(count: number) {
    for (let step = 0; step < count; step++) {
      await vi.advanceTimersByTimeAsync(20_000);
      await settle();
    }
  }

  beforeEach(() => {
    vi.useFakeTimers();
    vi.spyOn(console, 'warn').mockReturnValue();
    vi.spyOn(AppHelper, 'getAppVersion').mockResolvedValue('1.2.3');
  });

  it('sends the newest entry first, and repeats it until the server responds', async () => {
    fakeApi({ [ADD]: networkFailure });
    ['older', 'newer'].forEach((Message) => TestBed.inject(LogService).addException({ Message }));
    await passSteps(1);
    fakeApi({ [ADD]: () => refusal() });
    await passSteps(3);
    expect(sent().map(({ Message }) => Message)).toEqual(['newer', 'newer', 'older']);
    expect(sent()[1]['Address']).toBe('AppErrorLog_from_ios_version=1.2.3');
    expect(vi.getTimerCount()).toBe(0);
  });

  it('sends entries with circular references, without a version and after an invalid one', async () => {
    vi.mocked(AppHelper.getAppVersion).mockRejectedValue('no file');
    const error = new Error('坏了', { cause: new TypeError('Failed to fetch') });
    [Object.assign(error, { self: error }), 1n].forEach((Error) => TestBed.inject(LogService).addException({ Error }));
    await passSteps(2);
    expect(sent().map(({ Detail }) => JSON.parse(Detail).Error)).toMatchObject([
      { message: '坏了', cause: { message: 'Failed to fetch' } },
    ]);
  });
});
