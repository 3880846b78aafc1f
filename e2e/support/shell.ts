import { extname } from 'node:path';
import { Page } from '@playwright/test';
import { StandInServer } from '../../server/stand-in-server';
import { DATA_DIRECTORY, FakePhone } from '../../src/testing/fake-phone';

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

/** An argument or a result on its way between the page and the test. */
interface Packed {
  value?: unknown;
  base64?: string;
  isCallback?: boolean;
}

interface Outcome extends Packed {
  failure?: string;
  callbacks: [index: number, value: unknown][];
  newAddress?: string;
}

/** Puts the page into an Android shell whose plugins work on a `FakePhone`, and serves that phone's files. */
export async function installPhone(page: Page, server: StandInServer): Promise<FakePhone> {
  const phone = new FakePhone(server.url);
  await page.route(`${server.url}/update/**`, (route) => {
    const path = decodeURIComponent(new URL(route.request().url()).pathname.slice(1));
    const bytes = phone.files.get(path);
    const contentType = { '.html': 'text/html', '.js': 'text/javascript', '.css': 'text/css' }[extname(path)];
    return route.fulfill(bytes ? { body: Buffer.from(bytes), contentType } : { status: 404 });
  });

  await page.exposeFunction('callPhone', async (plugin: string, operation: string, packed: Packed[]) => {
    const outcome: Outcome = { callbacks: [] };
    const args = packed.map(({ value, base64, isCallback }, index) => {
      if (isCallback) return (given: unknown) => outcome.callbacks.push([index, given]);
      return base64 === undefined ? value : new Uint8Array(Buffer.from(base64, 'base64')).buffer;
    });
    const { address } = phone;
    try {
      const result: unknown = await Reflect.get(phone.plugins, plugin)[operation](...args);
      if (result instanceof ArrayBuffer) outcome.base64 = Buffer.from(result).toString('base64');
      else if (plugin !== 'inAppBrowser') outcome.value = result;
    } catch (error) {
      outcome.failure = String(error);
    }
    return { ...outcome, newAddress: operation.endsWith('HcpPage') && phone.address !== address && phone.address };
  });

  const operations = Object.entries(phone.plugins).map(([name, plugin]) => ({ name, names: Object.keys(plugin) }));
  await page.addInitScript(
    ({ plugins, dataDirectory }) => {
      const pack = (value: unknown): Packed => {
        if (!(value instanceof ArrayBuffer)) return typeof value === 'function' ? { isCallback: true } : { value };
        return { base64: btoa(Array.from(new Uint8Array(value), (byte) => String.fromCharCode(byte)).join('')) };
      };
      async function call(plugin: string, operation: string, ...args: unknown[]) {
        const outcome: Outcome = await Reflect.get(window, 'callPhone')(plugin, operation, args.map(pack));
        outcome.callbacks.forEach(([index, value]) => (args[index] as (value: unknown) => void)(value));
        if (outcome.failure) throw outcome.failure;
        if (outcome.newAddress) location.replace(outcome.newAddress);
        if (outcome.base64 === undefined) return outcome.value;
        return Uint8Array.from(atob(outcome.base64), (letter) => letter.charCodeAt(0)).buffer;
      }
      for (const { name, names } of plugins) {
        Reflect.set(window, name, Object.fromEntries(names.map((each) => [each, call.bind(null, name, each)])));
      }
      // These two answer at once, so they cannot ask the test.
      Object.assign(window.file ?? {}, { dataDirectory });
      window.webView = { convertFileSrc: (path) => path.replace(dataDirectory, `${location.origin}/`) };
    },
    { plugins: operations, dataDirectory: DATA_DIRECTORY },
  );
  await enterShell(page);
  return phone;
}
