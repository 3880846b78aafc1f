import { LOADING, injectRequests } from '@app/core/api/requests';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { wholeList } from '@app/core/async/paged-list';
import { isSameId } from '@app/core/models/same-id';
import { NamedEntity } from '@app/tmc/models/staff.models';

export const DEVICE_METHODS = { list: 'ApiPasswordUrl-Device-List', remove: 'ApiPasswordUrl-Device-Remove' };
export const WECHAT_METHODS = {
  list: 'ApiPasswordUrl-Wechat-List',
  remove: 'ApiPasswordUrl-Wechat-Remove',
  bind: 'ApiPasswordUrl-Wechat-Bind',
};
export const DINGTALK_METHODS = {
  list: 'ApiPasswordUrl-DingTalk-List',
  remove: 'ApiPasswordUrl-DingTalk-Remove',
  bind: 'ApiPasswordUrl-DingTalk-Bind',
};

/** The devices or outside accounts that can log in as the user. Create it in a field initialiser. */
export class BoundList {
  private readonly requests = injectRequests();
  readonly removing = new Set<NamedEntity>();
  readonly list = wholeList(() => this.requests.data<NamedEntity[] | null>(this.methods.list));

  constructor(private readonly methods: typeof DEVICE_METHODS) {}

  /** The row stays until the server has confirmed. Otherwise the user might believe that a lost phone is already blocked. */
  async delete(item: NamedEntity): Promise<void> {
    if (this.removing.has(item)) return;
    this.removing.add(item);
    try {
      await this.requests.data(this.methods.remove, { Id: item.Id }, LOADING);
      this.list.items = this.list.items.filter(({ Id }) => !isSameId(Id, item.Id));
    } catch (reason) {
      AppHelper.alert(reason);
    } finally {
      this.removing.delete(item);
    }
  }
}
