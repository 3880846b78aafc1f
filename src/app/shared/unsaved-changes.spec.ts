import { withoutNulls } from '@app/core/api/nulls';
import { fakeDialogs } from '@testing/fakes';
import { UnsavedChanges } from './unsaved-changes';

it('asks before unsaved text is lost, but not if nothing has changed', async () => {
  const { alerts } = fakeDialogs(false, true);
  const record: { name: string; note?: string } = { name: '林知远' };
  const changes = new UnsavedChanges();
  changes.follow(record);
  record.note = '';
  expect([await changes.mayGo(), alerts]).toEqual([true, []]);
  record.note = '靠窗';
  expect([await changes.mayGo(), await changes.mayGo(), alerts.length]).toEqual([false, true, 2]);
  changes.follow(record);
  expect([await changes.mayGo(), alerts.length]).toEqual([true, 2]);
});

it('ignores a different order of the fields, such as in a copy of a record with nulls', () => {
  const record = withoutNulls<{ approver: string | null; reason: string }>({ approver: null, reason: '验收' });
  record.approver = '9';
  const changes = new UnsavedChanges();
  changes.follow(record);
  expect(changes.areAny).toBe(false);
});
