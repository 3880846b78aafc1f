import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import chevronForward from '@icons/chevron-forward.svg';
import { distinctUntilChanged, map } from 'rxjs';
import { PagedList } from '@app/core/async/paged-list';
import { injectOpenPage } from '@app/core/routing/open-page';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { CmsService, Notice } from '../../cms.service';

/** The titles of the notices, or of the agency's reminders. */
@Component({
  selector: 'app-bulletin-list',
  templateUrl: './bulletin-list.page.html',
  styles: `
    span {
      flex: 1;
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
      @container (width < 16rem) {
        white-space: normal;
      }
    }
    ion-icon {
      color: var(--ui-text-3);
    }
  `,
  imports: [PAGE_CONTROLS],
})
export class BulletinListPage {
  protected readonly chevronForward = chevronForward;
  protected bulletinType = 'notice';
  // The server chooses the size of a page, so only an empty one ends the list.
  protected readonly bulletines = new PagedList<Notice>(
    (pageIndex) => this.cmsService.fetchNotices(this.bulletinType, pageIndex),
    { pageSize: 1 },
  );

  private readonly cmsService = inject(CmsService);
  private readonly openPage = injectOpenPage();

  constructor() {
    inject(ActivatedRoute)
      .queryParamMap.pipe(
        map((query) => query.get('bulletinType') || 'notice'),
        distinctUntilChanged(),
        takeUntilDestroyed(),
      )
      .subscribe((kind) => {
        this.bulletinType = kind;
        void this.bulletines.reload();
      });
  }

  protected viewNoticeUrl({ Id }: Notice): void {
    this.openPage('view-bulletin-detail', { noticeId: Id });
  }
}
