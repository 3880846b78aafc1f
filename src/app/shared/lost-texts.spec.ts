import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { tellTextsLost } from './lost-texts';

it('leaves a question open that the page has asked as it came back', async () => {
  TestBed.tick();
  const answer = AppHelper.confirm('请重新选择去程航班');
  void tellTextsLost();
  await expect.element(page.getByText(/未能保留/)).toBeVisible();
  await page.getByRole('button', { name: '确定' }).click();
  expect(await answer).toBe(true);
});
