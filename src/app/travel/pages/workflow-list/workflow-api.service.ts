import { Injectable } from '@angular/core';
import { injectRequests } from '@app/core/api/requests';

export interface WorkflowTaskEntity {
  Name?: string;
  Remark?: string;
  Level?: string;
  ExpiredTime?: string;
  Number?: string;
  StatusName?: string;
  Url?: string;
}

export interface WorkflowNotifyEntity {
  Title?: string;
  IsRead?: boolean;
  Url?: string;
}

interface WorkflowQuery {
  name: string;
  pageIndex: number;
  pageSize?: number;
}

/** The user's items of the server's general workflow. */
@Injectable({ providedIn: 'root' })
export class WorkflowApiService {
  private readonly requests = injectRequests();

  getTaskList(query: WorkflowQuery) {
    return this.list<WorkflowTaskEntity>('WorkflowApiUrl-Task-List', query);
  }

  getNotifyList(query: WorkflowQuery) {
    return this.list<WorkflowNotifyEntity>('WorkflowApiUrl-Notify-List', query);
  }

  getHistoryList(query: WorkflowQuery) {
    return this.list<WorkflowTaskEntity>('WorkflowApiUrl-History-List', query);
  }

  private async list<Item>(method: string, { name, pageIndex, pageSize = 20 }: WorkflowQuery): Promise<Item[]> {
    const query = { Name: name, PageSize: pageSize, PageIndex: pageIndex };
    return (await this.requests.data<Item[] | null>(method, query)) ?? [];
  }
}
