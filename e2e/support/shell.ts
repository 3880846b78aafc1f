import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { extname, join, resolve } from 'node:path';
import { Page } from '@playwright/test';
import { StandInServer } from '../../server/stand-in-server';
import { FakePhone, pathOf } from '../../src/testing/fake-phone';

/** Puts the page into a shell without plugins; call it before the app opens. */
export async function enterShell(page: Page) {
  await page.addInitScript(() => {
    Object.assign(window, { cordova: {} });
    const listen = document.addEventListener.bind(document);
    document.addEventListener = (...listening: Parameters<typeof listen>) => {
      listen(...listening);
      if (listening[0] === 'deviceready') queueMicrotask(() => document.dispatchEvent(new Event('deviceready')));
    };
  });
}

/** The functions of Cordova's own script that plugins and the phone call. */
interface Cordova {
  exec: ((...call: unknown[]) => void) & { pollOnce(): void };
  fireDocumentEvent(type: 'backbutton'): void;
}

const CORDOVA = resolve('node_modules/cordova-android');

/** `cordova.js` and the scripts of the plugins that `cordova/` brings, put together with Cordova's own tool. */
function bridgeScript(): string {
  const { PlatformJson, PluginInfoProvider } = createRequire(join(CORDOVA, 'package.json'))('cordova-common');
  const list = new PlatformJson('', 'android');
  const folders: Record<string, string> = {};
  const plugins = new PluginInfoProvider();
  const wanted: { id: string }[] = plugins.get('cordova').getDependencies('android');
  for (const plugin of plugins.getAllWithinSearchPath('node_modules')) {
    if (!wanted.some(({ id }) => id === plugin.id)) continue;
    list.addPluginMetadata(plugin);
    folders[plugin.id] = plugin.dir;
  }
  const scripts = list.root.modules.map(({ id, pluginId, file }: Record<'id' | 'pluginId' | 'file', string>) => {
    const source = readFileSync(file.replace(`plugins/${pluginId}`, folders[pluginId]), 'utf8');
    return `cordova.define('${id}', function (require, exports, module) {\n${source}\n});`;
  });
  const main = readFileSync(join(CORDOVA, 'templates/project/assets/www/cordova.js'), 'utf8');
  return [main, ...scripts, list.generateMetadata()].join('\n');
}

/** The built start page, with the tag that the setting `shellBridgeScript` puts there. */
export const startPageInShell = () =>
  readFileSync('dist/app/browser/index.html', 'utf8').replace(
    '<script src="main',
    '<script src="/cordova.js" defer></script>$&',
  );

/** Puts the page into an Android shell of Cordova and its public plugins, on top of a `FakePhone`. */
export async function installPhone(page: Page, server: StandInServer): Promise<FakePhone> {
  const phone = new FakePhone();
  await serveShell(page, server, phone);
  await page.exposeFunction('askPhone', async (service: string, action: string, id: string, args: string) => {
    const { address } = phone;
    try {
      const result = await Reflect.get(phone.services, service)?.[action]?.(...JSON.parse(args));
      const isSwitching = action.endsWith('HcpPage') && phone.address !== address;
      if (isSwitching) await page.evaluate((next) => location.replace(next), phone.address);
      return messageOf(id, true, result);
    } catch (error) {
      return messageOf(id, false, typeof error === 'number' ? error : String(error));
    }
  });
  await page.addInitScript(connectPhone, Object.keys(phone.services.hcp));
  return phone;
}

async function serveShell(page: Page, server: StandInServer, phone: FakePhone) {
  const script = { body: bridgeScript(), contentType: 'text/javascript' };
  await page.route(`${server.url}/cordova.js`, (route) => route.fulfill(script));
  await page.route(
    ({ origin, pathname }) => origin === server.url && pathname === '/',
    (route) => route.fulfill({ body: startPageInShell(), contentType: 'text/html' }),
  );
  await page.route(`${server.url}/__cdvfile_*__/**`, (route) => {
    const path = pathOf(route.request().url());
    const bytes = phone.files.get(path);
    const contentType = { '.html': 'text/html', '.js': 'text/javascript', '.css': 'text/css' }[extname(path)];
    return route.fulfill(bytes ? { body: Buffer.from(bytes), contentType } : { status: 404 });
  });
}

/** An answer as Android words it for Cordova's script. */
function messageOf(id: string, isOk: boolean, result: unknown = 'OK'): string {
  const payload = result instanceof Uint8Array ? `A${Buffer.from(result).toString('base64')}` : JSON.stringify(result);
  const message = `${isOk ? 'S01' : 'F09'} ${id} ${payload}`;
  return `${message.length} ${message}`;
}

/** Runs in the page. Creates the objects that Android offers to Cordova's script, and the operator's own plugin. */
function connectPhone(hcpActions: string[]) {
  const cordova = () => window.cordova as unknown as Cordova;
  const messages: string[] = [];
  async function ask(...call: string[]) {
    messages.push(await Reflect.get(window, 'askPhone')(...call));
    cordova().exec.pollOnce();
  }
  const _cordovaNative = {
    exec: (_secret: number, ...call: string[]) => void ask(...call),
    retrieveJsMessages: () => messages.shift(),
  };
  const askHcp = (action: string, ...args: unknown[]) =>
    new Promise<string>((done, failed) => cordova().exec(done, failed, 'hcp', action, args));
  const hcp = {
    ...Object.fromEntries(hcpActions.map((action) => [action, askHcp.bind(null, action)])),
    getUUID: (done: (id: string) => void) => askHcp('getUUID').then(done),
  };
  Object.assign(window, { _cordovaNative, prompt: () => '1', hcp });
}

export const pressBackKey = (page: Page) =>
  page.evaluate(() => (window.cordova as unknown as Cordova).fireDocumentEvent('backbutton'));
