import { Injectable, inject } from '@angular/core';
import { LOADING, injectRequests, orElse } from '@app/core/api/requests';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { Page } from '@app/core/async/paged-list';
import { IdentityService } from '@app/core/identity/identity.service';
import { plainKeyword, plainMobile } from '@app/core/typed-text';
import { maskNumber } from '@app/tmc/member/credential-rules';
import { CredentialsEntity } from '@app/tmc/models/credential.models';
import { StaffBookType, StaffEntity } from '@app/tmc/models/staff.models';
import { StaffService } from '@app/tmc/staff.service';
import { TmcService } from '@app/tmc/tmc.service';
import { selectionMessages } from './select-passenger.texts';
import { ProductRules, newCredential, staffDocuments } from './selection-rules';

const PAGE_SIZE = 20;

/** The selected person and his documents in one object, so that they are never shown under another name. */
export interface PassengerChoice {
  passenger: StaffEntity;
  staffCredentails: CredentialsEntity[];
  frqPassengerCredentials: CredentialsEntity[];
  /** Only for users who may type a document in. */
  vmNewCredential?: CredentialsEntity;
  selectedCredential?: CredentialsEntity;
}

/** Finds the people for whom the user may book, and their documents. */
@Injectable({ providedIn: 'root' })
export class StaffDirectory {
  private readonly requests = injectRequests();
  private readonly identityService = inject(IdentityService);
  private readonly staffService = inject(StaffService);
  private readonly tmcService = inject(TmcService);

  async search(keyword: string, PageIndex: number): Promise<Page<StaffEntity>> {
    const query = { Name: plainMobile(plainKeyword(keyword)), PageSize: PAGE_SIZE, PageIndex };
    const [rows, outsider] = await Promise.all([
      this.list<StaffEntity>('TmcApiHomeUrl-Staff-List', query),
      PageIndex ? undefined : this.outsiderRow(),
    ]);
    return { items: outsider ? [outsider, ...rows] : rows, hasMore: rows.length >= PAGE_SIZE };
  }

  async choose(passenger: StaffEntity, rules: ProductRules): Promise<PassengerChoice> {
    const canType = await this.canAddNotWhiteListCredential();
    const isStaff = !passenger.isNotWhiteList;
    const [own, frqPassengerCredentials] = await Promise.all([
      isStaff ? this.ownCredentials(passenger) : [],
      isStaff && canType ? this.frequentPassengers(passenger) : [],
    ]);
    const staffCredentails = staffDocuments(own, rules, passenger.Country);
    const vmNewCredential = canType ? newCredential(passenger, rules) : undefined;
    const selectedCredential = staffCredentails.length ? undefined : vmNewCredential;
    return { passenger, staffCredentails, frqPassengerCredentials, vmNewCredential, selectedCredential };
  }

  private async canAddNotWhiteListCredential(): Promise<boolean> {
    const bookType = await this.staffService.getBookType(false);
    if (bookType === StaffBookType.Secretary || bookType === StaffBookType.Self) return false;
    return !!this.identityService.getIdentity()?.Numbers?.AgentId || this.staffService.isAllBookType();
  }

  private async outsiderRow(): Promise<StaffEntity | undefined> {
    if (!(await this.canAddNotWhiteListCredential())) return undefined;
    const Id = (await this.tmcService.getTmc().catch(orElse(undefined)))?.Account?.Id;
    return { isNotWhiteList: true, Account: { Id }, AccountId: Id, CredentialsInfo: selectionMessages.outsider };
  }

  private ownCredentials({ AccountId, OrderPassengerId }: StaffEntity): Promise<CredentialsEntity[]> {
    const query = { AccountId, OrderPassengerId: OrderPassengerId ?? '' };
    return this.list('TmcApiHomeUrl-Staff-Credentials', query, LOADING);
  }

  // The colleague can be booked without these documents, so a failure only shows a toast.
  private async frequentPassengers({ AccountId }: StaffEntity): Promise<CredentialsEntity[]> {
    try {
      const credentials = await this.list<CredentialsEntity>('TmcApiHomeUrl-Staff-Passengers', { AccountId }, LOADING);
      return credentials.map((credential) => ({
        ...credential,
        HideNumber: credential.HideNumber || maskNumber(credential.Number ?? ''),
        Type: credential.CredentialsType,
        TypeName: credential.CredentialsTypeName,
        variables: 'FrequentPassenger',
      }));
    } catch (reason) {
      AppHelper.toast(reason);
      return [];
    }
  }

  private async list<T>(method: string, query: object, fields?: typeof LOADING): Promise<T[]> {
    return (await this.requests.data<T[] | null>(method, query, fields)) ?? [];
  }
}
