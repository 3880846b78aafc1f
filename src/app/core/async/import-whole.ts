declare const Zone: { root: { run<T>(work: () => T): T } };

/** In the message of the failure when the network is to blame, so that another tap will help. */
export const NO_NETWORK = 'No network for the dynamically imported module';

/** What each script imports in turn. */
const imports = new Map<string, Promise<string[]>>();

/** The first screens' scripts come with the page, and with all that they import. Until then a restart costs nothing. */
const isPreloaded = (script: string) => !!document.querySelector(`[rel=modulepreload][href="${script.slice(2)}"]`);

function fetchImports(script: string): Promise<string[]> {
  const asked = fetch(script)
    .then((response) => response.text())
    .then((code) => Array.from(code.matchAll(/(?:from|import)\s*["'`](\.\/[\w-]+\.js)/g), ([, name]) => name));
  imports.set(script, asked);
  asked.catch(() => imports.delete(script));
  return asked;
}

async function fetchWhole(script: string, asked = new Set<string>()): Promise<void> {
  if (asked.has(script) || isPreloaded(script)) return;
  asked.add(script);
  const names = await (imports.get(script) ?? fetchImports(script));
  await Promise.all(names.map((name) => fetchWhole(name, asked)));
}

/** From an earlier visit, and then so is all that it imports. To fetch each of them again would hold up the page. */
const isCached = (script: string) =>
  fetch(script, { cache: 'only-if-cached', mode: 'same-origin' }).then(
    ({ ok }) => ok,
    () => false,
  );

async function prepare(script: string): Promise<void> {
  if (isPreloaded(script)) return;
  if (!imports.has(script) && (await isCached(script))) imports.set(script, Promise.resolve([]));
  await fetchWhole(script).catch((error) => {
    throw new Error(`${NO_NETWORK}: ${script}`, { cause: error });
  });
}

/**
 * The production build calls this in place of `import()`. Most browsers remember until the next reload that a script did not
 * come, be it the page's own or one of the many that it shares, and what was tapped in a tunnel would never open again. So a
 * script is imported only when all that it needs has come, and is then taken from the browser's cache.
 */
async function importWhole(script: string): Promise<unknown> {
  // In the native shell the scripts lie on the phone, where not every address can be fetched.
  if (location.protocol.startsWith('http')) await Zone.root.run(() => prepare(script));
  return import(/* @vite-ignore */ script);
}

Object.assign(window, { importWhole });
