import { HttpErrorResponse, HttpResponse } from '@angular/common/http';
import { strToU8, zipSync } from 'fflate/browser';
import { md5 } from 'js-md5';
import { of, throwError } from 'rxjs';
import { fakeApi } from '@testing/fake-api';
import { FakePhone } from '@testing/fake-phone';
import { fakeShell, fakeUserAgent } from '@testing/fakes';
import { VersionRecord } from './update.models';

export const RECORD = 'ServiceVersionUrl-Home-Index';
export const ZIP_URL = 'https://files.example/www.zip';
export const APK_URL = 'https://files.example/a.apk';

export const WWW = { 'www/index.html': '<base href="/">', 'www/assets/a b.js': 'code' };
export const LIST = JSON.stringify(Object.entries(WWW).map(([at, text]) => ({ file: at.slice(4), hash: md5(text) })));

export const startPageOf = (version: string) =>
  `https://localhost/update/www_${version.replaceAll('.', '_')}/www/index.html`;

/** A phone with the package 1.2.3, whose server offers 1.2.5 unless `fields` say otherwise. */
export function phoneWithOffer(
  fields: VersionRecord = {},
  agent = 'Android',
  entries: Record<string, string> = { ...WWW, 'www/filesHash.json': LIST },
) {
  const phone = new FakePhone();
  const zip = zipSync(Object.fromEntries(Object.entries(entries).map(([name, text]) => [name, strToU8(text)])));
  phone.web.set(ZIP_URL, zip).set(APK_URL, strToU8('package'));
  const record = {
    ...{ Version: '1.2.5', EnabledHcpUpdate: true, EnabledAppUpdate: true, Ignore: true },
    ...{ DownloadUrl: ZIP_URL, Md5: md5(zip), ApkDownloadUrl: APK_URL, ApkMd5: md5('package') },
    ...fields,
  };
  const api = fakeApi({ [RECORD]: () => JSON.stringify(record) });
  const downloads: string[] = [];
  const handle = api.handle.bind(api);
  api.handle = (request) => {
    if (request.responseType !== 'arraybuffer') return handle(request);
    downloads.push(request.url);
    const bytes = phone.web.get(request.url.split('?')[0]);
    if (!bytes) return throwError(() => new HttpErrorResponse({ status: 404 }));
    return of(new HttpResponse({ body: new Uint8Array(bytes).buffer }));
  };
  vi.spyOn(console, 'warn').mockReturnValue();
  fakeUserAgent(agent);
  fakeShell(phone.plugins);
  return { phone, api, downloads };
}
