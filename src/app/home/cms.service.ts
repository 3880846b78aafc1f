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

/** The travel agency's notices. */
@Injectable({ providedIn: 'root' })
export class CmsService {
  private readonly requests = injectRequests();

  /** Empty on a failure. */
  getNotices(pageIndex: number): Promise<Notice[]> {
    return listOrEmpty(this.fetchNotices('notice', pageIndex));
  }

  /** The agency's reminders for the companies that it serves; empty on a failure. */
  getAgentNotices(pageIndex: number): Promise<Notice[]> {
    return listOrEmpty(this.fetchNotices('agentNotice', pageIndex));
  }

  /** Any `kind` except "notice" means the agency's reminders. Rejects if the request fails. */
  async fetchNotices(kind: string, PageIndex: number): Promise<Notice[]> {
    const method = kind === 'notice' ? 'TmcApiHomeUrl-Cms-Notice' : 'TmcApiHomeUrl-Cms-AgentNotice';
    const notices = await this.requests.data<Notice[] | null>(method, { PageIndex });
    return Array.isArray(notices) ? notices : [];
  }

  getNoticeDetail(NoticeId: Notice['Id']): Promise<Notice> {
    return this.requests.data('TmcApiHomeUrl-Cms-Detail', { NoticeId });
  }
}
