import { Methods, method } from '../protocol';
import { timeOf, timeText } from '../world/orders';
import { atWork } from '../world/orders-history';
import { seeded } from '../world/seeded';

const PAGE_SIZE = 20;
const movements = [
  { Name: '机票消费', Remark: '北京 — 上海', Amount: -1290 },
  { Name: '酒店消费', Remark: '上海，2晚', Amount: -876 },
  { Name: '退票退款', Remark: '杭州东 — 南京南', Amount: 117.5 },
  { Name: '账户充值', Remark: '对公转账', Amount: 3000 },
];

/** One movement for each day of the month that has passed, the newest first. */
function itemsOf(month: string) {
  return Array.from({ length: 28 }, (_, index) => 28 - index)
    .map((day) => ({
      ...seeded(`movement of ${month} ${day}`).pick(movements),
      Id: String(day),
      InserTime: timeText(atWork(Date.parse(`${month}-${String(day).padStart(2, '0')}`), seeded(month + day))),
    }))
    .filter(({ InserTime }) => timeOf(InserTime) < Date.now());
}

export const accountItemMethods: Methods = {
  'ApiAccountUrl-Home-GetBalance': method(() => 6660.5),

  'ApiAccountUrl-Home-GetItems': method<{ LastId?: string; Date: string }>(({ data }) => {
    const Datas = itemsOf(data.Date.slice(0, 7))
      .filter(({ Id }) => !data.LastId || Number(Id) < Number(data.LastId))
      .slice(0, PAGE_SIZE);
    return { Datas, LastId: Datas.at(-1)?.Id ?? '', LastTime: Datas.at(-1)?.InserTime ?? '' };
  }),
};
