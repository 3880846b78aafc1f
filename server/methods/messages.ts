import { randomUUID } from 'node:crypto';
import { Call, Methods, method } from '../protocol';
import { accounts } from '../world/accounts';
import { DAY, HOUR, isCancelled, isOpen, timeText } from '../world/orders';
import { allOrders } from '../world/orders-book';
import { atWork } from '../world/orders-history';
import { seeded } from '../world/seeded';
import { World, worldPart } from '../world/world';
import { PageQuery, pageOf, withAddress } from './lists';

const firstMessages = [
  {
    Title: '有订单等待处理',
    Detail: '<p>一张机票订单即将超过出票时限。</p>',
    Url: '/?app_path=order-list',
    isOnOrders: true,
  },
  { Title: '航班时刻调整', Detail: '<p>您预订的航班起飞时间推迟 20 分钟。</p>', Url: '', isOnOrders: true },
  { Title: '欢迎使用岚途商旅', Detail: '<p>机票、酒店、火车票和用车，都可以在这里预订。</p>', Url: '' },
  { Title: '出行前请阅读差旅指南', Detail: '<p>值机、安检和报销的常见问题都在指南里。</p>', Url: '/guide.html' },
  {
    Title: '目的地天气提醒',
    Detail: '<p>上海明日有雨。<a href="https://weather.example/shanghai">天气预报</a></p>',
    Url: 'https://weather.example/shanghai',
    isOnOrders: true,
    // The day before the demo travellers' last stay there.
    daysAgo: 9,
  },
];

const inboxes = worldPart(() => new Map<string, ReturnType<typeof newInbox>>());

function newInbox(world: World, accountId: string) {
  const now = world.now().getTime();
  const orders = allOrders(world).filter(({ ownerId }) => ownerId === accountId);
  // An agent looks after the orders of others.
  const hasOrders = orders.length > 0 || !!accounts(world).find(({ id }) => id === accountId)?.numbers.AgentId;
  const news = firstMessages
    .filter(({ isOnOrders }) => hasOrders || !isOnOrders)
    .map(({ Title, Detail, Url, daysAgo }, place) => ({
      Title,
      Detail,
      Url,
      time: place ? atWork(now - (daysAgo ?? place) * DAY, seeded(`message ${place} to ${accountId}`)) : now - HOUR / 2,
      IsRead: place > 1,
    }));
  const tickets = orders
    .filter(({ product }) => ['Flight', 'Train'].includes(product))
    .filter((order) => !isCancelled(order) && !order.items.some(isOpen))
    .map(({ id, placedAt, approval }) => ({
      Title: '订单已出票',
      Detail: `<p>订单 ${id} 已出票，祝您旅途愉快。</p>`,
      Url: '',
      time: approval?.decidedAt ?? placedAt,
      IsRead: true,
    }));
  return [...news, ...tickets]
    .map(({ time, ...message }, place) => ({
      ...message,
      Id: `${accountId}${place}`,
      InsertTime: timeText(time),
      IsPopped: true,
    }))
    .sort((one, other) => other.InsertTime.localeCompare(one.InsertTime));
}

function accountInbox(world: World, accountId: string) {
  const inbox = inboxes(world).get(accountId) ?? newInbox(world, accountId);
  inboxes(world).set(accountId, inbox);
  return inbox;
}

/** A new message, which pops up once. */
export function sendMessage(world: World, accountId: string, Title: string, Detail: string): void {
  const InsertTime = timeText(world.now().getTime());
  const message = { Id: randomUUID(), Title, Detail, Url: '', InsertTime, IsRead: false, IsPopped: false };
  accountInbox(world, accountId).unshift(message);
}

const inboxOf = ({ world, session }: Call) => accountInbox(world, session.account.id);
const unread = (call: Call) => inboxOf(call).filter(({ IsRead }) => !IsRead);
const named = (call: Call<{ Id: string }>) => inboxOf(call).filter(({ Id }) => call.data.Id.split(',').includes(Id));

export const messageMethods: Methods = {
  'ApiAccountUrl-Message-GetCount': method((call) => ({ Count: unread(call).length })),
  'ApiAccountUrl-Message-Show': method<PageQuery>((call) =>
    pageOf(inboxOf(call), call.data).map((message) => withAddress(message, call)),
  ),

  'ApiAccountUrl-Message-Pop': method((call) => {
    const message = unread(call).find(({ IsPopped }) => !IsPopped);
    if (message) message.IsPopped = true;
    return message;
  }),

  'ApiAccountUrl-Message-Read': method<{ Id: string }>((call) => {
    for (const message of named(call)) message.IsRead = true;
  }),

  'ApiAccountUrl-Message-Remove': method<{ Id: string }>((call) => {
    const inbox = inboxOf(call);
    for (const message of named(call)) inbox.splice(inbox.indexOf(message), 1);
  }),
};
