import { HttpClient, HttpResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { NEVER, of } from 'rxjs';
import { fakeShell, fakeUserAgent } from '@testing/fakes';
import { checkDirExists, createFile, getFileEntry, removeFile } from './device-files';
import { FileService } from './file.service';
import { ZIP_URL, phoneWithOffer } from './update.testing';

describe('FileService on Android', () => {
  it('does not use a file that was written only in part', async () => {
    const body = new ArrayBuffer(8);
    const stored = new Map<string, unknown>();
    let hasSpace = false;
    fakeUserAgent('Android');
    fakeShell({
      file: {
        dataDirectory: 'file:///data/',
        exists: async (path) => stored.has(path),
        createDir: async () => undefined,
        remove: async (path) => void stored.delete(path),
        writeFile: async (path, content) => {
          stored.set(path, hasSpace ? content : 'half');
          if (!hasSpace) throw new Error('no space');
        },
      },
    });
    const fetching = vi.spyOn(TestBed.inject(HttpClient), 'get').mockReturnValue(of(new HttpResponse({ body })));
    const url = 'https://a.example/1';
    const download = () => TestBed.inject(FileService).downloadFile(url, 'a.pdf');

    await expect(download()).rejects.toBe('文件写入失败');
    hasSpace = true;
    // A complete file is not downloaded again.
    for (let count = 0; count < 2; count++) expect(stored.get((await download()).nativePath)).toBe(body);
    expect(fetching.mock.calls.filter(([address]) => address === url)).toHaveLength(2);
  });
});

it.each(['Android', 'iPhone'])('cancels a stalled download on %s, and removes its partial file', async (agent) => {
  const { phone } = phoneWithOffer({}, agent);
  vi.spyOn(TestBed.inject(HttpClient), 'get').mockReturnValue(NEVER);
  phone.trouble = (step) => (step.startsWith('download ') ? 'stop after' : undefined);
  vi.useFakeTimers();
  const outcome = expect(TestBed.inject(FileService).downloadFile(ZIP_URL, 'a.zip')).rejects.toBe('下载失败');
  await vi.advanceTimersByTimeAsync(30_000);
  await outcome;
  expect(phone.files.size).toBe(0);
});

it.each([
  ['行程: 3/4?.pdf', '行程_ 3_4_.pdf'],
  [`${'单'.repeat(90)}.pdf`, `${'单'.repeat(40)}…${'单'.repeat(16)}.pdf`],
])('stores %s under a name that is valid on every phone', async (name, expected) => {
  phoneWithOffer({}, 'iPhone');
  const { nativePath } = await TestBed.inject(FileService).downloadFile(ZIP_URL, name);
  expect(decodeURIComponent(nativePath.split('/').at(-1) ?? '')).toBe(expected);
});

it('replaces a file only on request, and does not remove a directory as a file', async () => {
  const { phone } = phoneWithOffer();
  const [folder, file] = ['file:///data/update/a%20b', 'file:///data/update/a%20b/c.txt'];
  expect([await createFile(file, false), await createFile(file, false), await createFile(file, true)]).toEqual([
    true,
    false,
    true,
  ]);
  expect([await checkDirExists(folder), await checkDirExists(file), await getFileEntry(file)]).toEqual([
    true,
    false,
    { name: 'c.txt', isDirectory: false },
  ]);
  expect([await removeFile(folder), await removeFile(file), await removeFile(file)]).toEqual([false, true, false]);
  expect(phone.files.size).toBe(0);
});
