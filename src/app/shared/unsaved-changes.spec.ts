import { withoutNulls } from '@app/core/api/nulls';
import { fakeDialogs } from '@testing/fakes';
import { UnsavedChanges } from './unsaved-changes';

it('asks before typed words are lost, and not when nothing has changed', async () => {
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

it('counts a field that the app has filled in before as saved, though the server had none', () => {
  const record: { approver?: string | null; reason: string } = withoutNulls({ approver: null, reason: '验收' });
  record.approver = '9';
  const changes = new UnsavedChanges();
  changes.follow(record);
  expect(changes.areAny).toBe(false);
});
