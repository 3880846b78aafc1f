import { execFileSync } from 'node:child_process';
import { readFileSync, readdirSync } from 'node:fs';
import { expect, test } from '@playwright/test';

const SOURCE = 'src/app/core/start/start-up.ts';
/** A text near the end of the main script. It would move if the build changed the length of the code before it. */
const TEXT = 'body > link[rel=stylesheet]';

test('the trace script finds the source line of an error in a release', () => {
  const linesUntil = (file: string) => readFileSync(file, 'utf8').split(TEXT)[0].split('\n');
  const script = readdirSync('dist/app/browser').find((name) => /^main-.*\.js$/.test(name));
  const built = linesUntil(`dist/app/browser/${script}`);
  const place = `https://example.com/${script}:${built.length}:${built[built.length - 1].length}`;

  // Logs contain JSON within JSON. This stack trace has Safari's form.
  const input = JSON.stringify({ Detail: JSON.stringify({ stack: `first@${place}\nsecond@${place}` }) });
  const trace = execFileSync(process.execPath, ['scripts/trace.mjs', 'dist/app/source-maps'], { input }).toString();
  const line = `${SOURCE}:${linesUntil(SOURCE).length}:`;
  expect(trace).toContain(`first@${line}`);
  expect(trace).toContain(`\nsecond@${line}`);
});
