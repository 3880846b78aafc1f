import { readFileSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { stop } from './run.mjs';

/** Every Ionic control carries the styles of both its looks, and the app has but one. */
const SPARE_LOOK = /(?<=static get style\(\)\{return\{ios:`[^`]*`,md:`)[^`]*/g;

const STATIC_IMPORT = /(?:from|import)\s*["']\.\/(chunk-[\w-]+\.js)["']/g;

/** The groups, each by what its scripts export. A script goes into the first group that needs it. */
const GROUPS = {
  common: [
    'createSwipeBackGesture',
    'startFocusVisible',
    'startHardwareBackButton',
    'startKeyboardAssist',
    'startTapClick',
  ],
  login: ['LoginPage'],
  dialogs: ['defineDialogs'],
  register: ['RegisterPage', 'SlidvalidateComponent'],
  home: ['LoginService', 'MessagePopups', 'TabsPage', 'TmcHomeDfPage'],
  my: ['MyPageDf'],
  slides: ['SwiperSlidesComponent'],
};

const isAfterLogin = (group) => ['home', 'my', 'slides'].includes(group);

/**
 * The build cuts shared code into a script for each set of pages that use it, so the login page and the home tab
 * would ask for a hundred small ones, and only once the app has started. This joins them into a few and names those
 * in the start page.
 */
export async function packFirstScreens(folder) {
  const root = join(folder, 'browser');
  const names = readdirSync(root).filter((name) => /^(main|chunk)-.+\.js$/.test(name));
  const scripts = new Map(names.map((name) => [name, readFileSync(join(root, name), 'utf8').replace(SPARE_LOOK, '')]));
  scripts.forEach((code, name) => writeFileSync(join(root, name), code));
  const main = names.find((name) => name.startsWith('main'));

  const needs = Object.entries(GROUPS).map(([group, exports]) => ({ group, needed: neededFor(exports, scripts) }));
  const groupOf = (path) => {
    const groups = needs.filter(({ needed }) => needed.has(basename(path))).map(({ group }) => group);
    // Who is logged in must not fetch the login page for the sake of what both need, nor the other way round.
    const isForBoth = groups.some(isAfterLogin) && !isAfterLogin(groups[0]);
    return isForBoth ? 'common' : groups.at(0);
  };

  // Not at the top: in a fresh clone this file is read before the packages are installed.
  const { rolldown } = await import('rolldown');
  const build = await rolldown({ input: { main: join(root, main) }, preserveEntrySignatures: 'allow-extension' });
  const { output } = await build.generate({
    entryFileNames: '[name]-[hash].js',
    chunkFileNames: ({ name }) => `${name.split('-')[0]}-[hash].js`,
    minify: { compress: false },
    codeSplitting: { includeDependenciesRecursively: false, groups: [{ name: groupOf }] },
  });
  await build.close();
  names.forEach((name) => rmSync(join(root, name)));
  output.forEach(({ fileName, code }) => writeFileSync(join(root, fileName), code));

  const fileOf = (group) => output.find(({ name }) => name === group).fileName;
  const page = join(root, 'index.html');
  const html = readFileSync(page, 'utf8').replace(main, fileOf('main'));
  writeFileSync(page, html.replace('</body>', `${preloads(fileOf)}</body>`));
}

function neededFor(exports, scripts) {
  const exporterOf = (name) =>
    [...scripts.keys()].find((script) => new RegExp(` as ${name}[,}]`).test(scripts.get(script))) ??
    stop(`No built script exports ${name}.`);
  const needed = new Set(exports.map(exporterOf));
  for (const script of needed) for (const [, name] of scripts.get(script).matchAll(STATIC_IMPORT)) needed.add(name);
  return needed;
}

function preloads(fileOf) {
  const links = ['rolldown-runtime', 'common'].map((group) => `<link rel="modulepreload" href="${fileOf(group)}">`);
  // Only a guess at who is logged in: when it is wrong, the app fetches the other script as it would any page's.
  const hasTicket = `/ticket=[^&;]/i.test(document.cookie + ';' + location.search)`;
  const link = `{ rel: 'modulepreload', href: ${hasTicket} ? '${fileOf('home')}' : '${fileOf('login')}' }`;
  return `${links.join('')}<script>document.head.append(Object.assign(document.createElement('link'), ${link}))</script>`;
}
