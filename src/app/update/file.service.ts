import { HttpClient, HttpErrorResponse, HttpEventType, HttpResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { filter, firstValueFrom, tap } from 'rxjs';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { textTable, textsInUse } from '@app/core/language/text-table';
import { encodeAddress } from '@app/core/routing/web-address';
import { FilePlugin, shellPlugin } from '@app/core/shell';

const fileTexts = textTable(
  { notFetched: '网络错误或资源不存在,', notTransferred: '下载失败', notWritten: '文件写入失败' },
  {
    notFetched: 'Network error, or the file does not exist: ',
    notTransferred: 'Download failed',
    notWritten: 'The file could not be saved',
  },
);

export interface DownloadProgress {
  total: number;
  loaded: number;
}

export interface DownloadResult {
  hcpUpdateComplete: true;
  /** Empty outside the app shell, where nothing can be stored. */
  nativePath: string;
}

type OnProgress = (progress: DownloadProgress) => void;

const downloadDirectory = (files: FilePlugin) => `${files.dataDirectory.replace(/\/$/, '')}/downloadFileDir`;

/** Fetches files onto the device. Downloads are kept for one run of the app. */
@Injectable({ providedIn: 'root' })
export class FileService {
  private readonly http = inject(HttpClient);
  private readonly cleared = clearDownloads().catch(console.error);

  /** An address that is stored already is not fetched again. A failure rejects with a text to show. */
  async downloadFile(url: string, fileName: string, onProgress?: OnProgress): Promise<DownloadResult> {
    if (AppHelper.isH5()) return { hcpUpdateComplete: true, nativePath: '' };
    const files = await shellPlugin('file');
    if (!files) throw textsInUse(fileTexts).notWritten;
    await this.cleared;

    // A folder for each address, since two orders' invoices have the same name. The name comes from outside.
    const folder = `${downloadDirectory(files)}/${AppHelper.md5Digest(url)}`;
    const nativePath = `${folder}/${encodeURIComponent(fileName.replace(/[\\/]|^\.+$/g, '_'))}`;
    if (await files.exists(nativePath)) return { hcpUpdateComplete: true, nativePath };

    try {
      await files.createDir(folder).catch(failToWrite);
      if (AppHelper.isIos()) await transfer(url, nativePath, onProgress);
      else await files.writeFile(nativePath, await this.fetchBytes(url, onProgress)).catch(failToWrite);
    } catch (reason) {
      // Half a file would pass for the whole one at the next try.
      await files.remove(folder).catch(() => undefined);
      throw reason;
    }
    return { hcpUpdateComplete: true, nativePath };
  }

  private async fetchBytes(url: string, onProgress?: OnProgress): Promise<ArrayBuffer> {
    const answers = this.http.get(url, { responseType: 'arraybuffer', observe: 'events', reportProgress: true }).pipe(
      tap((event) => {
        if (event.type === HttpEventType.DownloadProgress && event.total) {
          onProgress?.({ total: event.total, loaded: event.loaded });
        }
      }),
      filter((event) => event instanceof HttpResponse),
    );
    const { body } = await firstValueFrom(answers).catch((error) => {
      throw error instanceof HttpErrorResponse ? `${textsInUse(fileTexts).notFetched}HTTP ${error.status}` : error;
    });
    return body ?? new ArrayBuffer(0);
  }
}

async function transfer(url: string, target: string, onProgress?: OnProgress): Promise<void> {
  const { notTransferred } = textsInUse(fileTexts);
  const plugin = await shellPlugin('fileTransfer');
  if (!plugin) throw notTransferred;
  const report = ({ lengthComputable, total, loaded }: ProgressEvent) =>
    lengthComputable && onProgress?.({ total, loaded });
  await plugin
    .download(encodeAddress(url), target, { headers: { Ticket: '' }, onProgress: report })
    .catch(() => Promise.reject(notTransferred));
}

async function clearDownloads(): Promise<void> {
  const files = await shellPlugin('file');
  if (files && (await files.exists(downloadDirectory(files)))) await files.remove(downloadDirectory(files));
}

function failToWrite(): never {
  throw textsInUse(fileTexts).notWritten;
}
