import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { Overlays } from '@app/core/overlay/overlays';
import { fakeDialogs } from '@testing/fakes';
import { traveller } from '@testing/flights';
import { runInZone } from '@testing/render';
import { SelectAndReplaceinfoComponent } from './select-and-replaceinfo.component';

it('returns the selected passengers, and does not let the user select one who may not have the seat', async () => {
  const { alerts } = fakeDialogs();
  const entries = ['1', '2', '3'].map((id) => traveller(id));
  const replacing = runInZone(() =>
    TestBed.inject(Overlays).openModal(SelectAndReplaceinfoComponent, {
      bookInfos: entries.map((info) => ({ info, isSelected: false })),
      canTakeSeat: (entry) => entry !== entries[0],
    }),
  );
  const rows = page.getByText('110101****');
  for (const row of [0, 1]) await rows.nth(row).click();
  await page.getByText('确定').click();
  expect([await replacing, alerts]).toEqual([[entries[1]], ['超标不可预订']]);
});
