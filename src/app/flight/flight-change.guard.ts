import { resumeGuard } from '@app/core/routing/resume.guard';

export const FlightChangeGuard = resumeGuard('flight-change', () =>
  import('./flight-change').then((m) => m.FlightChangeStart),
);
