import { Injectable } from '@angular/core';
import { injectRequests, listOrEmpty } from '@app/core/api/requests';

/** Lists hold only Id and Title. */
export interface Notice {
  Id: string | number;
  Title?: string;
  /** HTML. */
  Detail?: string;
  /** When set, the notice is a web page and not a text. */
  Url?: string;
}

/** The travel agency's notices. A page that cannot be had is empty. */
@Injectable({ providedIn: 'root' })
export class CmsService {
  private readonly requests = injectRequests();

  getNotices(PageIndex: number): Promise<Notice[]> {
    return listOrEmpty(this.requests.data<Notice[] | null>('TmcApiHomeUrl-Cms-Notice', { PageIndex }));
  }

  /** The agency's reminders for the companies that it serves. */
  getAgentNotices(PageIndex: number): Promise<Notice[]> {
    return listOrEmpty(this.requests.data<Notice[] | null>('TmcApiHomeUrl-Cms-AgentNotice', { PageIndex }));
  }

  getNoticeDetail(NoticeId: Notice['Id']): Promise<Notice> {
    return this.requests.data('TmcApiHomeUrl-Cms-Detail', { NoticeId });
  }
}
