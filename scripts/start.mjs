import { spawn } from 'node:child_process';
import { existsSync } from 'node:fs';
import { createInterface } from 'node:readline';
import { setTimeout as pause } from 'node:timers/promises';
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

/** If the build or the server ends, the other one ends too. */
function keepRunning(args, output = 'inherit') {
  const child = spawn(process.execPath, args, { stdio: ['ignore', output, 'inherit'] });
  child.on('exit', (code) => process.exit(code ?? 0));
  process.on('exit', () => child.kill());
  return child;
}

/** Prints one line for each build, instead of its table of scripts. Errors and warnings are printed through stderr. */
async function printBuildResult(line) {
  if (line.includes('bundle generation failed')) console.log('The build failed. It is tried again at the next change.');
  if (!line.includes('Output location')) return;
  // When this line comes, the first build has emptied the folder, and only begins to write its files.
  writeErrorPageSettings(settings, FOLDER);
  await untilBuilt();
  console.log('The app is built.');
}

await ensureDependencies();
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => process.exit());

const settings = merge(installationSettings(), standInSettings);

// The last run's build is served until the first one is done.
const watching = ['--configuration=development', '--watch', '--progress=false'];
const hasBuild = () => existsSync(`${FOLDER}/browser/index.html`);
async function untilBuilt() {
  while (!hasBuild()) await pause(300);
}
console.log(
  hasBuild() ? 'Building the app; until then the last build is served.' : 'Building the app; this can take a minute.',
);
const builder = keepRunning([tools.ng, ...buildArguments(settings, FOLDER), ...watching], 'pipe');
createInterface({ input: builder.stdout }).on('line', printBuildResult);
await untilBuilt();
// It restarts after a change in `server/`.
keepRunning([tools.tsx, 'watch', '--clear-screen=false', 'server/main.ts', `${FOLDER}/browser`, '--watched']);
