import { inject } from '@angular/core';
import { userRequest } from '@app/core/async/shared-request';
import { UserScope } from '@app/core/identity/user-scope';
import { CredentialsEntity, CredentialsType, isCredentialsType } from '../models/credential.models';
import { StaffService } from '../staff.service';
import { TmcService } from '../tmc.service';
import { DocumentRule } from './documents';
import { PassengerBookInfo, PassengerList } from './passenger-list';

export type DocumentChoice = (documents: readonly CredentialsEntity[]) => CredentialsEntity | undefined;

/** For journeys at home. Who has no document gets an empty one. */
export const idCardOrFirst =
  (serves: DocumentRule): DocumentChoice =>
  (documents) =>
    documents.find((document) => isCredentialsType(document, CredentialsType.IdCard)) ??
    documents.find((document) => serves(document)) ??
    documents.at(0) ??
    {};

/** Puts a self-booker on a product's passenger list. Create it in a field initialiser. */
export class SelfEntry {
  private readonly staffService = inject(StaffService);
  private readonly tmcService = inject(TmcService);
  private readonly userScope = inject(UserScope);
  private readonly documents = userRequest(
    async (accountId: string) => (await this.tmcService.getPassengerCredentials([accountId]))[accountId] ?? [],
    // Who lacks a document may be about to add it.
    { keep: (documents) => !!this.chooseDocument(documents)?.Number },
  );

  constructor(
    private readonly list: Pick<PassengerList<PassengerBookInfo>, 'get' | 'addUnderAccount'>,
    private readonly chooseDocument: DocumentChoice,
  ) {}

  /** Only to an empty list, and once, however many ask at the same time. Tells whether this call did it. */
  async add(isShowLoading = false): Promise<boolean> {
    const { list, staffService, userScope } = this;
    const passenger = await userScope.keep(staffService.getStaff(false, isShowLoading).catch(() => undefined));
    if (!passenger?.AccountId || list.get().length) return false;
    if (!(await userScope.keep(staffService.isSelfBookType()))) return false;
    const documents = await userScope.keep(this.documents.get(passenger.AccountId).catch(() => []));
    if (list.get().length) return false;
    const document = this.chooseDocument(documents);
    list.addUnderAccount({ passenger, credential: document && { ...document } });
    return true;
  }

  /** Asks again for the document of a self-booker's entry that was made without one. */
  async completeDocument(entry: PassengerBookInfo): Promise<void> {
    const { AccountId, Account } = entry.passenger ?? {};
    if (!AccountId || entry.credential?.Number) return;
    const document = this.chooseDocument(await this.userScope.keep(this.documents.get(AccountId).catch(() => [])));
    if (document?.Number) entry.credential = { Account, ...document };
  }

  /** For when he has changed his documents. */
  forgetDocuments(): void {
    this.documents.forget();
  }
}
