import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { later } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { DroppedAnswer } from '../async/dropped-answer';
import { PageScope } from './page-scope';

describe('PageScope', () => {
  const go = (...pages: string[]) =>
    pages.reduce<Promise<unknown>>(
      (former, page) => former.then(() => TestBed.inject(Router).navigateByUrl(page)),
      Promise.resolve(),
    );

  it.each([
    ['on the same page', () => go('/order-list_df?tabId=2'), true],
    ['after another page', () => go('/search-train'), false],
    ['on the same page, after a look at another', () => go('/search-train', '/order-list'), false],
    ['for the next user', async () => logInAs('2'), false],
  ])('%s: is the answer still wanted?', async (_, move, isWanted) => {
    logInAs('1');
    await go('/order-list?tabId=1');
    const answer = later<string>();
    const kept = TestBed.inject(PageScope)
      .keep(answer.promise)
      .catch((reason) => reason);
    await move();
    answer.resolve('answer');
    expect(await kept).toEqual(isWanted ? 'answer' : expect.any(DroppedAnswer));
  });

  it('gives the buttons of a left page back at once, however long the answer takes', async () => {
    await go('/order-list');
    const kept = TestBed.inject(PageScope).keep(later().promise);
    await Promise.all([expect(kept).rejects.toBeInstanceOf(DroppedAnswer), go('/search-train')]);
  });
});
