import { AfterViewChecked, Component, ElementRef, Input, NgZone, OnDestroy, inject } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { PagedList } from '@app/core/async/paged-list';
import { localize } from '@app/core/language/text-table';
import { EmptyNoticeComponent } from '../empty-notice/empty-notice.component';
import { LoadFailureComponent } from '../load-failure/load-failure.component';
import { loadingTexts } from '../loading/loading.texts';
import { SkeletonRowsComponent, SkeletonShape } from '../skeleton-rows/skeleton-rows.component';

export type ListState = Pick<
  PagedList<unknown>,
  'items' | 'hasMore' | 'isLoading' | 'isEmpty' | 'failure' | 'loadMore' | 'retry'
>;

/** Place it after the rows of a list. It shows the loading, empty and error states, and loads the next page near the end. */
@Component({
  selector: 'app-paged-list-status',
  // Screen readers only announce changes inside an existing status element, so it must always be there.
  template: `
    <div role="status">
      @if (list.isEmpty && !list.hasMore) {
        <app-empty-notice [text]="emptyText" />
      }
    </div>
    @if (list.failure) {
      <app-load-failure [reason]="list.failure" [isCompact]="!!list.items.length" (retry)="list.retry()" />
    } @else if (list.hasMore && list.items.length) {
      <p role="status">
        <ion-spinner aria-hidden="true" name="crescent" [paused]="!list.isLoading" />{{ loadingText }}
      </p>
    } @else if (!list.items.length && (list.isLoading || list.hasMore)) {
      <app-skeleton-rows [shape]="shape" [count]="skeletonRows" />
    }
  `,
  styles: `
    :host {
      display: block;
      padding-bottom: calc(var(--ui-gap-4) + var(--ion-safe-area-bottom, 0px));
    }
    p {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: var(--ui-gap-2);
      margin: var(--ui-gap-4) 0 0;
      font-size: var(--ui-text-sm);
      color: var(--ui-text-3);
    }
    ion-spinner {
      width: 20px;
      height: 20px;
      color: inherit;
    }
  `,
  imports: [EmptyNoticeComponent, IonSpinner, LoadFailureComponent, SkeletonRowsComponent],
})
export class PagedListStatusComponent implements AfterViewChecked, OnDestroy {
  @Input({ required: true }) list: ListState = new PagedList(async () => []);
  @Input() shape: SkeletonShape = 'text';
  @Input() skeletonRows = 6;
  @Input() emptyText = '';
  @Input() loadingText = localize(loadingTexts).loadingMore;

  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly zone = inject(NgZone);
  private observer?: IntersectionObserver;
  private watchedItems?: unknown[];
  private knownFailure: unknown;

  ngAfterViewChecked(): void {
    const { items, hasMore, isLoading, failure } = this.list;
    const itemsToWatch = hasMore && !isLoading && !failure ? items : undefined;
    if (itemsToWatch !== this.watchedItems) void this.watchEndOf(itemsToWatch);
    if (failure && failure !== this.knownFailure) this.tellUnseenFailure(failure);
    this.knownFailure = failure;
  }

  ngOnDestroy(): void {
    void this.watchEndOf(undefined);
  }

  // Observes again after each page: an observer reports only changes, and the end stays in view until the screen is full.
  private async watchEndOf(items: unknown[] | undefined): Promise<void> {
    this.observer?.disconnect();
    this.watchedItems = items;
    if (!items) return;
    const root = await this.host.closest('ion-content')?.getScrollElement();
    if (items !== this.watchedItems) return;
    this.observer?.disconnect();
    this.observer = new IntersectionObserver(
      (entries) => entries.some((entry) => entry.isIntersecting) && this.zone.run(() => this.list.loadMore()),
      { root, rootMargin: '0px 0px 50% 0px' },
    );
    this.observer.observe(this.host);
  }

  // After a failed refresh the old rows stay, so the error message below them may be far out of view.
  private tellUnseenFailure(failure: unknown): void {
    if (this.host.getBoundingClientRect().top > window.innerHeight) void AppHelper.backgroundToast(failure);
  }
}
