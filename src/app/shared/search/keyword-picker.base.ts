import { Directive, ViewChild } from '@angular/core';
import { Observable, firstValueFrom } from 'rxjs';
import { ResponseEntity } from '@app/core/api/api.models';
import { Page, PagedList } from '@app/core/async/paged-list';
import { Submission } from '@app/core/async/submission';
import { plainKeyword } from '@app/core/typed-text';
import { SearchBarFrameComponent } from './search-bar-frame.component';

/** The entries of a response. Throws if the server refuses the request, so that this does not look like "nothing found". */
export async function entriesOf<T>(answers: Observable<ResponseEntity<T>>): Promise<T | undefined> {
  const { Status, Data, Message } = await firstValueFrom(answers);
  if (!Status) throw Message || '数据获取失败';
  return Data;
}

/** A page with a `SearchBarFrameComponent` that lists the search results and goes back after the user has picked one. */
@Directive()
export abstract class KeywordPickerBase<T> {
  searchText = '';
  readonly searchResult = new PagedList<T>((pageIndex) => this.load(this.keyword, pageIndex));

  private keyword = '';
  private readonly choice = new Submission();
  @ViewChild(SearchBarFrameComponent) private frame?: SearchBarFrameComponent;

  protected get typedText(): string {
    return plainKeyword(this.searchText);
  }

  onSearch(): Promise<void> {
    this.frame?.scrollToTop();
    this.keyword = this.typedText;
    return this.searchResult.reload();
  }

  doRefresh(): Promise<void> {
    this.searchText = '';
    return this.onSearch();
  }

  protected abstract load(keyword: string, pageIndex: number): Promise<T[] | Page<T> | undefined>;

  protected pick(take: () => void): Promise<void> {
    return this.choice.run(async () => {
      take();
      await this.frame?.backAfter();
    });
  }
}
