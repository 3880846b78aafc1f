import { Done, Failed, FileTransferPlugin, promised } from '../shell';

interface Transfer {
  onprogress: Done<ProgressEvent>;
  abort(): void;
  download(source: string, target: string, done: Done<unknown>, failed: Failed, trustAll: false, options: object): void;
}

export type PublicTransfer = new () => Transfer;

export const transferPlugin = (Plugin: PublicTransfer): FileTransferPlugin => ({
  download: (source, target, { headers, signal, onProgress }) =>
    promised((done, failed) => {
      const transfer = new Plugin();
      transfer.onprogress = onProgress;
      signal.addEventListener('abort', () => transfer.abort());
      transfer.download(source, target, () => done(), failed, false, { headers });
    }),
});
