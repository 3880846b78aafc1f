import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ResponseEntity } from '@app/core/api/api.models';
import { injectRequests } from '@app/core/api/requests';

export interface AccountItemEntity {
  Name: string;
  Remark?: string;
  InserTime?: string;
  Amount: number;
}

/** The end of the last loaded page of items. Both fields are empty for the first page. */
interface AccountItemsPosition {
  LastId: string;
  LastTime: string;
}

export interface AccountItemsQuery extends AccountItemsPosition {
  /** The first day of the month, "YYYY-MM-DD". */
  Date: string;
  Type?: string;
}

export interface AccountItemsDto extends AccountItemsPosition {
  Datas?: AccountItemEntity[];
}

/** Loads the user's balance and its transactions. */
@Injectable({ providedIn: 'root' })
export class AccountService {
  private readonly requests = injectRequests();

  getItems(Data: AccountItemsQuery): Observable<ResponseEntity<AccountItemsDto | null>> {
    return this.requests.stream('ApiAccountUrl-Home-GetItems', Data);
  }

  getBalance(Type?: string): Promise<number> {
    return this.requests.data('ApiAccountUrl-Home-GetBalance', Type ? { Type } : {});
  }
}
