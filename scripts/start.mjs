import { spawn } from 'node:child_process';
import { existsSync, readdirSync, watch } from 'node:fs';
import { join } from 'node:path';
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
const SERVER = ['--import=tsx', 'server/main.ts', `${FOLDER}/browser`];
/** Editors save in several steps, and git many files at once. */
const SAVING_MS = 200;

/** The app and its server live and end together. */
function keepRunning(args, output = 'inherit') {
  const child = spawn(process.execPath, args, { stdio: ['ignore', output, 'inherit'] });
  child.on('exit', (code) => process.exit(code ?? 0));
  process.on('exit', () => child.kill());
  return child;
}

/** One line for each build, in place of its table of scripts. Errors and warnings come by the other stream. */
async function tellOutcome(line) {
  if (line.includes('bundle generation failed')) console.log('The build failed. It is tried again at the next change.');
  if (!line.includes('Output location')) return;
  // The first build has emptied the folder, and begins to fill it.
  writeErrorPageSettings(settings, FOLDER);
  await untilBuilt();
  console.log('The app is built.');
}

/** A change in `server/` needs a new server. Where that one fails, half written, it is tried again at the next change. */
function keepServing() {
  let server = keepRunning(SERVER);
  let saving;
  let watchers = [];
  const start = () => {
    console.log('The server has changed: it starts anew, and has forgotten all but the logins by link (/?ticket=lin).');
    server = spawn(process.execPath, [...SERVER, '--again'], { stdio: ['ignore', 'inherit', 'inherit'] });
  };
  const restart = () => {
    watchFolders();
    server.removeAllListeners('exit');
    if (server.exitCode !== null || server.signalCode) return start();
    server.once('exit', start).kill();
  };
  const restartSoon = () => {
    clearTimeout(saving);
    saving = setTimeout(restart, SAVING_MS);
  };
  // Each by itself: on Linux, a recursive watch loses a file that is replaced, as git and many editors do.
  const watchFolders = () => {
    watchers.forEach((watcher) => watcher.close());
    const entries = readdirSync('server', { recursive: true, withFileTypes: true });
    const folders = entries
      .filter((entry) => entry.isDirectory())
      .map(({ parentPath, name }) => join(parentPath, name));
    watchers = ['server', ...folders].map((folder) => watch(folder, restartSoon).on('error', restartSoon));
  };
  watchFolders();
  process.on('exit', () => server.kill());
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
createInterface({ input: builder.stdout }).on('line', tellOutcome);
await untilBuilt();
keepServing();
