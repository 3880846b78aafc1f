import { resumeGuard } from '@app/core/routing/resume.guard';

export const TrainChangeGuard = resumeGuard('train-change', () =>
  import('./state/train-changes').then((m) => m.TrainChanges),
);
