import { PublicScanner, scannerPlugin } from './scanner';

it('starts and stops the camera in the order of the calls, and then restores the background of the page', async () => {
  const carriedOut: string[] = [];
  const command = (name: string, ms: number) => (answer: (status: object) => void) =>
    setTimeout(() => {
      carriedOut.push(name);
      if (name === 'scan') return;
      answer({ authorized: false });
      setTimeout(() => (document.body.style.backgroundColor = 'transparent'), 1);
    }, ms);
  const delays = { prepare: 0, pausePreview: 20, show: 10, resumePreview: 0, scan: 0, hide: 10, destroy: 0 };
  const entries = Object.entries(delays).map(([name, ms]) => [name, command(name, ms)]);
  const scanner = scannerPlugin(Object.fromEntries(entries) as PublicScanner);

  const [done, failed] = [vi.fn(), vi.fn()];
  scanner.prepare(done, failed);
  const visit = ['pausePreview', 'show', 'resumePreview', 'scan', 'hide', 'pausePreview', 'cancelScan'] as const;
  for (const name of visit) scanner[name](() => undefined, failed);
  await expect.poll(() => carriedOut).toEqual(['prepare', ...visit.slice(0, -1), 'destroy']);
  await expect.poll(() => document.body.style.backgroundColor).toBe('');
  expect(done).toHaveBeenCalledWith({ authorized: true });
});
