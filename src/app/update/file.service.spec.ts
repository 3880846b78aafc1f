import { HttpClient, HttpResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { fakeShell, fakeUserAgent } from '@testing/fakes';
import { FileService } from './file.service';

describe('FileService on Android', () => {
  it('does not take a half-written file for the whole one', async () => {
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
    vi.spyOn(TestBed.inject(HttpClient), 'get').mockReturnValue(of(new HttpResponse({ body })));
    const download = () => TestBed.inject(FileService).downloadFile('https://a.example/1', 'a.pdf');

    await expect(download()).rejects.toBe('文件写入失败');
    hasSpace = true;
    expect(stored.get((await download()).nativePath)).toBe(body);
  });
});
