import { Methods, method, refuse } from '../protocol';
import { PageQuery, pageOf } from './lists';

const noticesFrom = (firstId: number, rows: [title: string, text: string][]) =>
  rows.map(([Title, text], place) => ({ Id: String(firstId + place), Title, Detail: `<p>${text}</p>`, Url: '' }));

const companyNotices = noticesFrom(101, [
  ['关于调整差旅住宿标准的通知', '自下月 1 日起，住宿标准按城市分级执行，预订时系统会自动提示。'],
  ['行程单与发票改为每月统一寄送', '公司支付的订单无需自行索取发票，财务部每月 5 日统一收取。'],
]);

const agentNotices = noticesFrom(201, [
  ['假期临近，热门航线请提前三天以上预订', '假期前后客流集中，热门航线余票紧张，请尽早安排行程。'],
  ['部分机场值机截止时间提前至起飞前 45 分钟', '请预留充足时间办理值机和安检。'],
  ['火车票改签须在发车前办理', '每张车票只能改签一次，发车后请到车站窗口办理。'],
]);

const listOf = (notices: typeof agentNotices) =>
  method<PageQuery>(({ data }) => pageOf(notices, data).map(({ Id, Title }) => ({ Id, Title })));

export const noticeMethods: Methods = {
  'TmcApiHomeUrl-Cms-Notice': listOf(companyNotices),
  'TmcApiHomeUrl-Cms-AgentNotice': listOf(agentNotices),
  'TmcApiHomeUrl-Cms-Detail': method<{ NoticeId: string }>(
    ({ data }) =>
      [...companyNotices, ...agentNotices].find(({ Id }) => Id === String(data.NoticeId)) ?? refuse('通知不存在'),
  ),
};
