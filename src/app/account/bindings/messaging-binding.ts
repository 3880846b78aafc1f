import { inject } from '@angular/core';
import { encodeForm } from '@app/core/api/form';
import { LOADING, injectRequests } from '@app/core/api/requests';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { IdentityService } from '@app/core/identity/identity.service';
import { UserScope } from '@app/core/identity/user-scope';
import { textTable, localize } from '@app/core/language/text-table';
import { isSameId } from '@app/core/models/same-id';
import { BoundList, WECHAT_METHODS } from './bound-list';

export interface MessagingPlatform {
  path: string;
  methods: typeof WECHAT_METHODS;
  /** The server's page that fetches a code and sends the browser back with it. */
  codePage: string;
  /** Start parameters that may contain an old code. They are left out, because they would come back with the new one. */
  codeNames: string[];
}

export interface BindData {
  Code: string;
  NickName?: string;
  SdkType?: 'App' | 'Mini';
}

interface Mark {
  path?: string;
  accountId?: string;
  until?: number;
}

const MARK_KEY = 'binding_asked_key';
const MARK_LIFE = 5 * 60_000;

const texts = textTable(
  { question: '此链接要把一个外部账号绑定到您的账号，绑定后它可以直接登录。如果不是您本人发起的，请取消。是否绑定？' },
  {
    question:
      'This link binds an outside account to yours, which can then log in as you. Cancel unless you asked for this yourself. Bind it?',
  },
);

/** The address of the platform's code page, with the start parameters that the app needs afterwards. Contains the ticket. */
export function concatParams({ codePage, path, codeNames }: MessagingPlatform): string {
  const own = { domain: AppHelper.getDomain(), [AppHelper.getTicketName()]: AppHelper.getTicket(), path };
  const excluded = [...Object.keys(own), 'IsLogin', ...codeNames].map((name) => name.toLowerCase());
  const carried = Object.entries(AppHelper.getQueryParamers()).filter(
    ([name]) => !excluded.includes(name.toLowerCase()),
  );
  return `${AppHelper.getApiUrl()}${codePage}?${encodeForm({ ...own, ...Object.fromEntries(carried) })}`;
}

/** The user's accounts on one messaging platform, and the binding of another. Create it in a field initialiser. */
export class MessagingBinding extends BoundList {
  private readonly bindRequests = injectRequests();
  private readonly identityService = inject(IdentityService);
  private readonly userScope = inject(UserScope);

  constructor(private readonly platform: MessagingPlatform) {
    super(platform.methods);
  }

  /** Stores that the user has asked for a code, because the code may arrive after a restart of the app. */
  storeCodeRequest(): void {
    const mark: Mark = { path: this.platform.path, accountId: this.accountId, until: Date.now() + MARK_LIFE };
    AppHelper.setStorage(MARK_KEY, mark);
  }

  /** Whether the user has asked for the code. A stored request is valid for one code only. */
  takeCodeRequest(): boolean {
    const { path, accountId, until = 0 }: Mark = AppHelper.getStorage<Mark>(MARK_KEY) || {};
    AppHelper.setStorage(MARK_KEY, '');
    return path === this.platform.path && isSameId(accountId, this.accountId) && Date.now() < until;
  }

  leaveForCode(): void {
    this.storeCodeRequest();
    AppHelper.redirect(concatParams(this.platform));
  }

  /** Reads a start parameter for this page and removes it. */
  takeParameter(name: string): string | undefined {
    const { path, [name]: value } = AppHelper.getQueryParamers();
    if (path !== this.platform.path) return undefined;
    AppHelper.removeQueryParamers(name);
    return value;
  }

  /** Anyone can send a link with their own code. If it were bound without a question, they could log in as the user. */
  async bindReturnedCode(data: BindData): Promise<void> {
    const isSameUser = this.userScope.mark();
    const isWanted = this.takeCodeRequest() || (await AppHelper.confirm(localize(texts).question));
    if (isWanted && isSameUser()) await this.bindCode(data);
  }

  async bindCode(data: BindData): Promise<void> {
    try {
      const answer = await this.bindRequests.envelope(this.platform.methods.bind, data, LOADING);
      if (answer.Status) void this.list.refresh();
      if (answer.Message || !answer.Status) AppHelper.alert(answer);
    } catch (reason) {
      AppHelper.alert(reason);
    }
  }

  private get accountId(): string {
    return String(this.identityService.getIdentity()?.Id);
  }
}
