import { TestBed } from '@angular/core/testing';
import { fakeApi, later } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { ApiService } from '../api/api.service';
import { RequestEntity } from '../api/request.entity';
import { CancelledError } from './cancelled-error';
import { SharedRequest, userRequest } from './shared-request';

describe('SharedRequest', () => {
  it('sends one request for all callers with the same key', async () => {
    const load = vi.fn(async (key: string, _isShowLoading: boolean) => key.toUpperCase());
    const request = new SharedRequest(load);
    const answers = [request.get('a', true), request.get('a', false), request.get('b', false)];
    expect(await Promise.all(answers)).toEqual(['A', 'A', 'B']);
    expect(load.mock.calls).toEqual([
      ['a', true],
      ['b', false],
    ]);
  });

  it('does not keep the response of a request that was running when the kept responses were deleted', async () => {
    const former = later<string>();
    const load = vi.fn().mockReturnValueOnce(former.promise).mockResolvedValue('new');
    const request = new SharedRequest<string>(load, { cache: true });
    const asked = request.get();
    request.forget();
    former.resolve('former');
    expect([await asked, await request.get()]).toEqual(['former', 'new']);
  });

  it('keeps the last response when a refresh fails', async () => {
    const load = vi.fn<() => Promise<string>>().mockResolvedValueOnce('good').mockRejectedValue('down');
    const request = new SharedRequest<string>(load, { cache: true });
    await request.get();
    await expect(request.refresh()).rejects.toBe('down');
    expect(await request.get()).toBe('good');
  });
});

describe('userRequest', () => {
  function staffRequest(answer: () => unknown) {
    const api = fakeApi({ 'Staff-Get': answer });
    const load = () => TestBed.inject(ApiService).getPromiseData(new RequestEntity({ Method: 'Staff-Get' }));
    return { api, request: TestBed.runInInjectionContext(() => userRequest(load, { cache: true })) };
  }

  it("does not give the next user the former user's response", async () => {
    logInAs('1');
    const late = later();
    const { api, request } = staffRequest(() => late.promise);
    const former = request.get();
    logInAs('2');
    late.resolve('former');
    await expect(former).rejects.toBeInstanceOf(CancelledError);
    api.methods['Staff-Get'] = () => 'next';
    expect(await request.get()).toBe('next');
  });

  it('sends no new request when the same user gets a new ticket', async () => {
    logInAs('1');
    const { api, request } = staffRequest(() => 'staff');
    await request.get();
    logInAs('1', { Ticket: 'renewed' });
    await request.get();
    expect(api.sent('Staff-Get')).toHaveLength(1);
  });
});
