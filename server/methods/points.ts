import { goods } from '../pages/home-pages';
import { Answer, Call, Methods, method } from '../protocol';
import { worldPart } from '../world/world';
import { PageQuery, pageOf } from './lists';

const signIns = worldPart(() => new Set<string>());
const todaysSignIn = ({ world, session }: Call) => `${session.account.id} ${world.now().toDateString()}`;

export const pointsMethods: Methods = {
  // Its Data is JSON in a text.
  'TmcApiHomeUrl-Home-Exchange': method<PageQuery>(({ origin, data }) =>
    JSON.stringify(
      pageOf(goods, data).map(({ name, title, points }) => ({
        Name: title,
        Count: points,
        ImageUrl: `${origin}/img/goods/${name}.svg`,
      })),
    ),
  ),

  'TmcApiHomeUrl-Home-Initialization': method((call) => ({
    isRegister: true,
    isCanSign: !signIns(call.world).has(todaysSignIn(call)),
  })),

  'TmcApiHomeUrl-Home-Sign': method<{ Amount: number }>((call) => {
    const isFirst = !signIns(call.world).has(todaysSignIn(call));
    signIns(call.world).add(todaysSignIn(call));
    const Message = isFirst ? `签到成功，获得${call.data.Amount}积分` : '今天已经签到过了';
    return new Answer({ Status: true, Data: isFirst, Message });
  }),

  'TmcApiHomeUrl-Home-Login': method(({ origin }) => `${origin}/mall.html`),
};
