import { Component, ViewChild, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import checkmarkDoneOutline from '@icons/checkmark-done-outline.svg';
import chevronForward from '@icons/chevron-forward.svg';
import hourglassOutline from '@icons/hourglass-outline.svg';
import mailOutline from '@icons/mail-outline.svg';
import { PagedList } from '@app/core/async/paged-list';
import { addIcons } from '@app/core/icons';
import { injectOpenPage } from '@app/core/routing/open-page';
import { MarkableDirective } from '@app/shared/directives/markable.directive';
import { vouchFor } from '@app/shared/links/outside-consent';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { contentOf } from '@app/shared/row-content';
import { WorkflowApiService, WorkflowNotifyEntity, WorkflowTaskEntity } from './workflow-api.service';

addIcons({ checkmarkDoneOutline, chevronForward, hourglassOutline, mailOutline });

interface WorkflowRow {
  name?: string;
  /** The title of the item's page. */
  title?: string;
  url?: string;
  lines: string[];
  status?: string;
  colour: string;
}

const TABS = [
  { value: 'task', label: '待我审批', icon: 'hourglass-outline' },
  { value: 'notify', label: '抄送我的', icon: 'mail-outline' },
  { value: 'history', label: '我审批的', icon: 'checkmark-done-outline' },
];

const tranformExpiredTime = (time = '') => (time.startsWith('1800') ? '' : time.slice(0, 19));
const line = (label: string, text?: string) => (text ? [label + text] : []);

function taskRow({ Name, Remark, Level, ExpiredTime, Number, StatusName, Url }: WorkflowTaskEntity): WorkflowRow {
  const lines = [
    line('备注：', Remark),
    line('审批：', Level),
    line('过期时间：', tranformExpiredTime(ExpiredTime)),
    line('', Number),
  ].flat();
  return { name: Name, title: Name, url: Url, lines, status: StatusName, colour: Url ? 'is-wait' : 'is-closed' };
}

function historyRow(item: WorkflowTaskEntity): WorkflowRow {
  const { Name = '', Level = '', ExpiredTime } = item;
  return { ...taskRow(item), title: Name + Level, lines: line('', tranformExpiredTime(ExpiredTime)) };
}

function notifyRow({ Title, IsRead, Url }: WorkflowNotifyEntity): WorkflowRow {
  return {
    name: Title,
    title: Title,
    url: Url,
    lines: [],
    status: IsRead ? '已读' : '未读',
    colour: IsRead ? 'is-done' : 'is-wait',
  };
}

/** The user's workflow items. The app only lists them; each is handled on its own page of the server. */
@Component({
  selector: 'app-workflow-list',
  templateUrl: './workflow-list.page.html',
  styleUrl: './workflow-list.page.scss',
  imports: [PAGE_CONTROLS, IonSegment, IonSegmentButton, MarkableDirective],
})
export class WorkflowListPage {
  private readonly workflowApiService = inject(WorkflowApiService);
  private readonly openPage = injectOpenPage();
  @ViewChild(IonContent) private content?: IonContent;

  protected readonly contentOf = contentOf;
  protected readonly tabs = TABS;
  protected tab = TABS[0];
  protected readonly list = new PagedList((pageIndex) => this.loadMore(pageIndex));

  constructor() {
    // The query also emits when the user returns from an item. The item may have been handled on its page.
    inject(ActivatedRoute)
      .queryParams.pipe(takeUntilDestroyed())
      .subscribe(() => this.list.renew());
  }

  protected onSegmentChanged(chosen: unknown): void {
    this.tab = TABS.find(({ value }) => value === chosen) ?? this.tab;
    void this.list.reload();
    void this.content?.scrollToTop(100);
  }

  protected onOpenUrl({ url, title }: WorkflowRow): void {
    if (!url) return;
    vouchFor(url);
    void this.openPage('open-url', { title, url });
  }

  private async loadMore(pageIndex: number): Promise<WorkflowRow[]> {
    const [api, query] = [this.workflowApiService, { name: '', pageIndex }];
    if (this.tab.value === 'task') return (await api.getTaskList(query)).map(taskRow);
    if (this.tab.value === 'notify') return (await api.getNotifyList(query)).map(notifyRow);
    return (await api.getHistoryList(query)).map(historyRow);
  }
}
