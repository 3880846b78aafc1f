import { resumeGuard } from '@app/core/routing/resume.guard';

export const FlightGpChangeGuard = resumeGuard('flightGp-change', () =>
  import('./flight-gp-change').then((m) => m.FlightGpChangeStart),
);
