import { readFileSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { stop } from './run.mjs';

/** Every Ionic control carries the styles of both its looks, and the app has but one. */
const SPARE_LOOK = /(?<=static get style\(\)\{return\{ios:`[^`]*`,md:`)[^`]*/g;

const IMPORT = /import\s*\{([^}]*)\}\s*from\s*["']\.\/([\w-]+\.js)["']/g;

/** The groups, each by what its scripts export. Code goes into the first group that needs it. */
const GROUPS = {
  common: [
    'createSwipeBackGesture',
    'startFocusVisible',
    'startHardwareBackButton',
    'startKeyboardAssist',
    'startTapClick',
  ],
  // Registration is next to nothing on top of the login page, and the first tap of every newcomer.
  login: ['LoginPage', 'RegisterPage'],
  dialogs: ['defineDialogs'],
  captcha: ['SlidvalidateComponent'],
  home: ['LoginService', 'MessagePopups', 'TabsPage', 'TmcHomeDfPage'],
  my: ['MyPageDf'],
  slides: ['SwiperSlidesComponent'],
};

const isAfterLogin = (group) => ['home', 'my', 'slides'].includes(group);

/**
 * The build cuts shared code into a script for each set of pages that use it, so the login page and the home tab
 * would ask for a hundred small ones, and only once the app has started. This joins them into a few and names those
 * in the start page. The main script it first cuts up: the build puts whole files there, of which a start uses a part.
 */
export async function packFirstScreens(folder) {
  // Not at the top: in a fresh clone this file is read before the packages are installed.
  const [{ rolldown }, { cutUp }] = await Promise.all([import('rolldown'), import('./cut-up.mjs')]);
  const root = join(folder, 'browser');
  const names = readdirSync(root).filter((name) => /^(main|chunk)-.+\.js$/.test(name));
  const scripts = new Map(names.map((name) => [name, readFileSync(join(root, name), 'utf8').replace(SPARE_LOOK, '')]));
  const main = names.find((name) => name.startsWith('main'));

  const needed = Object.entries(GROUPS).map(([group, exports]) => [group, neededFor(exports, scripts)]);
  const importedBy = needed.map(([group, users]) => [group, importedFrom(main, users, scripts)]);
  const { parts, whole } = cutUp(scripts.get(main), importedBy, chooseGroup);
  scripts.set(main, whole);
  parts.forEach((code, part) => scripts.set(`${part}.js`, code));
  scripts.forEach((code, name) => writeFileSync(join(root, name), code));

  const isPart = (path) => parts.has(basename(path, '.js'));
  const groupOf = (path) => {
    if (isPart(path)) return basename(path) === 'main.js' ? undefined : basename(path, '.js');
    return chooseGroup(needed.filter(([, users]) => users.has(basename(path))).map(([group]) => group));
  };
  const build = await rolldown({
    input: { main: join(root, 'main.js') },
    preserveEntrySignatures: false,
    // Whatever has to run by itself is in the main part.
    treeshake: { moduleSideEffects: (path) => !isPart(path) || basename(path) === 'main.js' },
  });
  const { output } = await build.generate({
    entryFileNames: '[name]-[hash].js',
    chunkFileNames: ({ name }) => `${name.split('-')[0]}-[hash].js`,
    minify: { compress: false },
    codeSplitting: { includeDependenciesRecursively: false, groups: [{ name: groupOf }] },
  });
  await build.close();
  [...scripts.keys()].forEach((name) => rmSync(join(root, name)));
  output.forEach(({ fileName, code }) => writeFileSync(join(root, fileName), code));

  const fileOf = (group) => output.find(({ name }) => name === group).fileName;
  const page = join(root, 'index.html');
  const html = readFileSync(page, 'utf8').replace(main, fileOf('main'));
  writeFileSync(page, html.replace('</body>', `${preloads(fileOf)}</body>`));
}

/** Which script gets what these groups need. */
function chooseGroup(groups) {
  // Who is logged in must not fetch the login page for the sake of what both need, nor the other way round.
  const isForBoth = groups.some(isAfterLogin) && !isAfterLogin(groups[0]);
  return isForBoth ? 'common' : groups[0];
}

function importedFrom(script, users, scripts) {
  const imports = [...users].flatMap((user) => [...scripts.get(user).matchAll(IMPORT)]);
  const names = imports.filter(([, , name]) => name === script).flatMap(([, list]) => list.split(','));
  return names.map((name) => name.split(' as ')[0].trim());
}

function neededFor(exports, scripts) {
  const exporterOf = (name) =>
    [...scripts.keys()].find((script) => new RegExp(` as ${name}[,}]`).test(scripts.get(script))) ??
    stop(`No built script exports ${name}.`);
  const needed = new Set(exports.map(exporterOf));
  for (const script of needed) for (const [, , name] of scripts.get(script).matchAll(IMPORT)) needed.add(name);
  return needed;
}

function preloads(fileOf) {
  const links = ['rolldown-runtime', 'common'].map((group) => `<link rel="modulepreload" href="${fileOf(group)}">`);
  // Only a guess at who is logged in: when it is wrong, the app fetches the other script as it would any page's.
  const hasTicket = `/ticket=[^&;]/i.test(document.cookie + ';' + location.search)`;
  const link = `{ rel: 'modulepreload', href: ${hasTicket} ? '${fileOf('home')}' : '${fileOf('login')}' }`;
  return `${links.join('')}<script>document.head.append(Object.assign(document.createElement('link'), ${link}))</script>`;
}
