import { spawn } from 'node:child_process';
import { existsSync } from 'node:fs';
import { setTimeout } from 'node:timers/promises';
import { ensureDependencies } from './lib/dependencies.mjs';
import { tools } from './lib/run.mjs';
import {
  buildArguments,
  installationSettings,
  merge,
  standInSettings,
  writeErrorPageSettings,
} from './lib/settings.mjs';

const FOLDER = 'dist/development';

/** The app and its server live and end together. */
function keepRunning(args) {
  const child = spawn(process.execPath, args, { stdio: ['ignore', 'inherit', 'inherit'] });
  child.on('exit', (code) => process.exit(code ?? 0));
  process.on('exit', () => child.kill());
}

await ensureDependencies();
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => process.exit());

const settings = merge(installationSettings(), standInSettings);
writeErrorPageSettings(settings, FOLDER);

// The last run's build is kept, so the app opens at once and is brought up to date meanwhile.
const watch = ['--configuration=development', '--watch', '--delete-output-path=false', '--progress=false'];
keepRunning([tools.ng, ...buildArguments(settings, FOLDER), ...watch]);
while (!existsSync(`${FOLDER}/browser/index.html`)) await setTimeout(300);
keepRunning(['--import=tsx', 'server/main.ts', `${FOLDER}/browser`]);
