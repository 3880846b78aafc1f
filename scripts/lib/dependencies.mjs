import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { run, stop } from './run.mjs';

const STAMP = 'node_modules/.installed-from';
const LEAST_MINOR = { 20: 19, 22: 13 };

/** Installs the packages, unless those of the present lock file are installed. */
export async function ensureDependencies() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < 24 && !(minor >= LEAST_MINOR[major])) {
    stop(`Node.js ${process.versions.node} will not do: install the newest release of 20, 22, 24 or 26.`);
  }

  const lock = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex');
  if (existsSync(STAMP) && readFileSync(STAMP, 'utf8') === lock) return;

  console.log('Installing packages…');
  const { isOk } = await run('npm', ['ci', '--include=dev'], { isLive: true, shell: process.platform === 'win32' });
  if (!isOk) stop('The packages could not be installed: check that the npm registry can be reached.');
  writeFileSync(STAMP, lock);
}
