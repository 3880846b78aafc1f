import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { Overlays } from '@app/core/overlay/overlays';
import { runInZone } from '@testing/render';
import { TrainFilterCondition } from '../../train.models';
import { TrainFilterComponent } from './train-filter.component';

it('applies only the filters that are selected after a reset, and only after confirmation', async () => {
  const told: TrainFilterCondition[] = [];
  const filtering = runInZone(() =>
    TestBed.inject(Overlays).openModal(TrainFilterComponent, {
      trains: [
        { TrainType: 1, TrainTypeName: '高铁', TrainCode: 'G1' },
        { TrainType: 3, TrainTypeName: '快速', TrainCode: 'K4' },
      ],
      filterConditionChange: (condition) => told.push(condition),
    }),
  );
  for (const text of ['高铁', '重置', '快速', '只看有票']) await page.getByText(text).click();
  expect(told).toEqual([]);
  await page.getByText('确定').click();
  await filtering;
  expect(told).toMatchObject([{ isOnlyHasSeat: true, trainTypes: [{ id: '3' }] }]);
});
