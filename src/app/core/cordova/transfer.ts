import { Done, Failed, FileTransferPlugin, fromCallbacks } from '../shell';
import { sizeOf } from './files';

interface Transfer {
  onprogress: Done<ProgressEvent>;
  abort(): void;
  download(source: string, target: string, done: Done<unknown>, failed: Failed, trustAll: false, options: object): void;
}

export type PublicTransfer = new () => Transfer;

type RequestFileSystem = (type: number, size: number, done: Done<unknown>, failed: Failed) => void;

const PERSISTENT = 1;
const FREE_SPACE = 2 ** 26;
const LOOK_EVERY = 5000;

/** On a full iPhone, the plugin would crash the app. With an update, this would happen at every start. */
const checkFreeSpace = () =>
  fromCallbacks<unknown>((done, failed) => {
    const { requestFileSystem } = window as unknown as { requestFileSystem: RequestFileSystem };
    requestFileSystem(PERSISTENT, FREE_SPACE, done, failed);
  });

/** The plugin reports no progress if the answer has no length. This reports the growing size of the file instead. */
function watchGrowth(target: string, signal: AbortSignal, onProgress: Done<ProgressEvent>): void {
  let loaded = 0;
  const timer = setInterval(async () => {
    const size = await sizeOf(target).catch(() => 0);
    if (size > loaded) onProgress(new ProgressEvent('progress', { loaded: size }));
    loaded = size;
  }, LOOK_EVERY);
  signal.addEventListener('abort', () => clearInterval(timer));
}

export const transferPlugin = (Plugin: PublicTransfer): FileTransferPlugin => ({
  download: async (source, target, { headers, signal, onProgress }) => {
    await checkFreeSpace();
    const transfer = new Plugin();
    transfer.onprogress = onProgress;
    signal.addEventListener('abort', () => transfer.abort());
    watchGrowth(target, signal, onProgress);
    return fromCallbacks((done, failed) => transfer.download(source, target, () => done(), failed, false, { headers }));
  },
});
