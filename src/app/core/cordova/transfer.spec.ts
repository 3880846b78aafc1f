import { transferPlugin } from './transfer';

/** Acts like the plugin when the answer's length is unknown: it reports nothing. */
class SilentTransfer {
  onprogress = () => undefined;
  abort = () => undefined;
  download = () => undefined;
}

it('reports the progress of a file of unknown length', async () => {
  vi.useFakeTimers();
  const file = { size: 0 };
  const entry = { file: (done: (found: object) => void) => done(file) };
  vi.stubGlobal('requestFileSystem', (_type: number, _size: number, done: () => void) => done());
  vi.stubGlobal('resolveLocalFileSystemURL', (_: string, done: (found: object) => void) => done(entry));
  const [onProgress, ending] = [vi.fn(), new AbortController()];
  const options = { headers: {}, signal: ending.signal, onProgress };
  void transferPlugin(SilentTransfer).download('https://a.example/1', 'file:///a.pdf', options);

  const reportsAt = async (size: number) => {
    file.size = size;
    await vi.advanceTimersByTimeAsync(5000);
    return onProgress.mock.calls.length;
  };
  expect([await reportsAt(10), await reportsAt(10), await reportsAt(20)]).toEqual([1, 1, 2]);
  ending.abort();
  expect(await reportsAt(30)).toBe(2);
});
