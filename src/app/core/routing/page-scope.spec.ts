import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { later } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { CancelledError } from '../async/cancelled-error';
import { PageScope } from './page-scope';

describe('PageScope', () => {
  const go = (...pages: string[]) =>
    pages.reduce<Promise<unknown>>(
      (former, page) => former.then(() => TestBed.inject(Router).navigateByUrl(page)),
      Promise.resolve(),
    );

  it.each([
    ['on the same page', () => go('/order-list_df?tabId=2'), true],
    ['on another page', () => go('/search-train'), false],
    ['on the same page after a visit to another', () => go('/search-train', '/order-list'), false],
    ['for the next user', async () => logInAs('2'), false],
  ])('returns the response only if the user has stayed on the page: %s', async (_, move, isWanted) => {
    logInAs('1');
    await go('/order-list?tabId=1');
    const answer = later<string>();
    const kept = TestBed.inject(PageScope)
      .keep(answer.promise)
      .catch((reason) => reason);
    await move();
    answer.resolve('answer');
    expect(await kept).toEqual(isWanted ? 'answer' : expect.any(CancelledError));
  });

  it('rejects as soon as the user leaves the page, however long the response takes', async () => {
    await go('/order-list');
    const kept = TestBed.inject(PageScope).keep(later().promise);
    await Promise.all([expect(kept).rejects.toBeInstanceOf(CancelledError), go('/search-train')]);
  });
});
