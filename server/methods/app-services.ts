import { Methods, method } from '../protocol';

const HR_INVITATIONS = 'PresentationHrWebsiteUrl.Invitation.List.App_HrInvitation';

// Like a real translator with a name, it gives back what it does not know.
const ENGLISH: Record<string, string | undefined> = {
  提示: 'Note',
  返回: 'Back',
  暂无数据: 'No data',
  全部: 'All',
  待出行: 'Upcoming',
  退票申请中: 'Refund requested',
  改签申请中: 'Change requested',
  订单取消申请中: 'Cancellation requested',
  '请选择航班日期：': 'Choose the day of the flight:',
};

export const appServiceMethods: Methods = {
  'TmcApiHomeUrl-Translate-Translate': method<{ Content: string[] }>(({ data }) => ({
    Content: data.Content.map((text) => ENGLISH[text.trim()] ?? text),
  })),

  'ApiPasswordUrl-Push-Bind': method(() => true),

  'HrApiUrl-Authorize-Load': method(({ session }) =>
    ['zhou', 'chen'].includes(session.account.login) ? [HR_INVITATIONS] : [],
  ),
};
