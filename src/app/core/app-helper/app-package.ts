import { SharedRequest } from '../async/shared-request';
import { fromCallbacks, shellPlugin } from '../shell';

const configXml = new SharedRequest(
  async () => {
    const response = await fetch('assets/config.xml');
    const text = response.ok ? await response.text() : '';
    if (!text) throw 'config.xml file does not exist';
    return text;
  },
  { cache: true },
);

export const getConfigXmlStr = () => configXml.get();

export async function getAppVersionAndPkgNameFromConfigXml(): Promise<{ pkgName?: string; version?: string }> {
  const xml = await getConfigXmlStr();
  return { pkgName: /id="([^"]*)"/i.exec(xml)?.[1], version: /version="([^"]*)"/i.exec(xml)?.[1] };
}

export async function getAppVersion(): Promise<string> {
  const plugin = await shellPlugin('appVersion');
  if (plugin) return fromCallbacks<string>((done, failed) => plugin.getVersionNumber(done, failed));
  return (await getAppVersionAndPkgNameFromConfigXml()).version ?? '';
}

export async function getPreferanceValue(name: string): Promise<string | undefined> {
  const xml = await getConfigXmlStr().catch(() => '');
  const element = xml && xml.split('/>').find((piece) => piece.includes(name));
  return element && element.split('value="')[1]?.replaceAll('"', '').trim();
}
