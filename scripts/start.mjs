import { spawn } from 'node:child_process';
import { existsSync } from 'node:fs';
import { createInterface } from 'node:readline';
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
function keepRunning(args, output = 'inherit') {
  const child = spawn(process.execPath, args, { stdio: ['ignore', output, 'inherit'] });
  child.on('exit', (code) => process.exit(code ?? 0));
  process.on('exit', () => child.kill());
  return child;
}

/** One line for each build, in place of its table of scripts. Errors and warnings come by the other stream. */
function tellOutcome(line) {
  if (line.includes('bundle generation complete')) console.log('The app is built.');
  if (line.includes('bundle generation failed')) console.log('The build failed. It is tried again at the next change.');
}

await ensureDependencies();
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => process.exit());

const settings = merge(installationSettings(), standInSettings);
writeErrorPageSettings(settings, FOLDER);

// The last run's build is kept, so the app opens at once and is brought up to date meanwhile.
const watch = ['--configuration=development', '--watch', '--delete-output-path=false', '--progress=false'];
const hasBuild = () => existsSync(`${FOLDER}/browser/index.html`);
console.log(
  hasBuild() ? 'Building the app; until then the last build is served.' : 'Building the app; this can take a minute.',
);
const builder = keepRunning([tools.ng, ...buildArguments(settings, FOLDER), ...watch], 'pipe');
createInterface({ input: builder.stdout }).on('line', tellOutcome);
while (!hasBuild()) await setTimeout(300);
keepRunning(['--import=tsx', 'server/main.ts', `${FOLDER}/browser`]);
