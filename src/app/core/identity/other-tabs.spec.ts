import { TestBed } from '@angular/core/testing';
import { fakeDialogs, logInAs, logInInOtherTab } from '@testing/fakes';
import { OtherTabs } from './other-tabs';

it.each([
  ['tells the user that another person has logged in', '2', '21', 1],
  ['tells the user that the company has changed', '1', '22', 1],
  ['shows nothing if the user and the company are the same', '1', '21', 0],
])('when a hidden tab is shown again after a login in another tab, it %s', (_, id, company, count) => {
  const { alerts } = fakeDialogs(false);
  logInAs('1');
  TestBed.inject(OtherTabs);
  const isHidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  logInInOtherTab(id, company);
  window.dispatchEvent(new Event('storage'));
  expect(alerts).toEqual([]);
  isHidden.mockReturnValue(false);
  document.dispatchEvent(new Event('visibilitychange'));
  expect(alerts).toHaveLength(count);
});
