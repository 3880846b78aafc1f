import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { run, runTool, stop } from './run.mjs';

// The shell has no window of its own to draw, which saves a third of the tests' time.
const NAMES = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
const USUAL_PLACES = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
];
const SYSTEM_INSTALLS = {
  'apt-get': 'apt-get update && DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends chromium',
  dnf: 'dnf install -y chromium',
  apk: 'apk add chromium',
};

const onPath = (name) =>
  (process.env.PATH ?? '')
    .split(delimiter)
    .map((folder) => join(folder, name))
    .find(existsSync);

/** The path of a Chromium that starts; it gets one when there is none. */
export async function ensureBrowser() {
  for (const obtain of [() => undefined, downloadBrowser, installSystemBrowser]) {
    await obtain();
    const browser = await findBrowser();
    if (browser) return browser;
  }
  stop('The tests need a browser: install Chromium or Google Chrome, or name one in CHROME_BIN.');
}

export async function findBrowser() {
  const { chromium } = await import('@playwright/test');
  const candidates = [process.env.CHROME_BIN, ...NAMES.map(onPath), ...USUAL_PLACES, chromium.executablePath()];
  for (const executablePath of candidates.filter((path) => path && existsSync(path))) {
    // Being there is not enough: a download may lack system libraries, and a package may be a mere pointer.
    const browser = await chromium.launch({ executablePath }).catch(() => null);
    await browser?.close();
    if (browser) return executablePath;
  }
  return undefined;
}

async function downloadBrowser() {
  console.log('No browser found; downloading Chromium…');
  await runTool('playwright', ['install', '--no-shell', 'chromium'], { timeout: 180_000 });
}

async function installSystemBrowser() {
  const manager = Object.keys(SYSTEM_INSTALLS).find(onPath);
  if (!manager) return;
  console.log(`Installing Chromium with ${manager}…`);
  const [command, ...args] = [...(process.getuid() === 0 ? [] : ['sudo', '-n']), 'sh', '-c', SYSTEM_INSTALLS[manager]];
  await run(command, args);
}
