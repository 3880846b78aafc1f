import { Injectable, inject } from '@angular/core';
import { Observable, defer } from 'rxjs';
import { LOADING, injectRequests } from '@app/core/api/requests';
import { UserScope } from '@app/core/identity/user-scope';
import { textTable, localize } from '@app/core/language/text-table';

export interface GalleryImage {
  ImageUrl?: string;
  InsertTime?: string;
}

interface GalleryPage {
  /** The key of the next page; the last page has none. */
  LastId?: string;
  Datas?: GalleryImage[];
}

const NO_ANSWER = textTable('无法获取图片', 'The pictures could not be loaded');

/** The server's library of pictures. Pages are kept until the user changes or adds a picture. */
@Injectable({ providedIn: 'root' })
export class GalleryService {
  private readonly requests = injectRequests();
  private galleryMap = new Map<number, GalleryPage>();

  constructor() {
    inject(UserScope).onChange(() => this.forget());
  }

  getGalleryList(pageIndex: number): Observable<GalleryImage[]> {
    return defer(async () => (await this.pageAt(pageIndex, this.galleryMap)).Datas ?? []);
  }

  uploadFile({ name, fileValue }: { name: string; fileValue: string }): Promise<GalleryImage | null | undefined> {
    const file = { FileName: name, FileValue: fileValue.slice(fileValue.indexOf(',') + 1) };
    return this.requests
      .data<GalleryImage>('QxnApiUrl-Home-UploadImage', { FolderId: 0 }, { ...LOADING, LoadingMsg: '请稍候', ...file })
      .finally(() => this.forget());
  }

  private async pageAt(index: number, pages: Map<number, GalleryPage>): Promise<GalleryPage> {
    const stored = pages.get(index);
    if (stored) return stored;
    const lastId = index ? (await this.pageAt(index - 1, pages)).LastId : '';
    // Without a key, the server would return the first page again.
    if (index && !lastId) return {};
    const page = await this.requests.data<GalleryPage | null>('QxnApiUrl-Home-Images', { LastId: lastId });
    if (!page) throw localize(NO_ANSWER);
    pages.set(index, page);
    return page;
  }

  /** Creates a new map, so that a pending response is stored in the old one. */
  private forget(): void {
    this.galleryMap = new Map();
  }
}
