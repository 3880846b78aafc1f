import { textTable } from '@app/core/language/text-table';

export const agentTexts = textTable(
  {
    selectCustomer: '选择客户',
    selectCompany: '选择公司',
    search: '搜索',
    nothingFound: '无数据',
    typeName: '输入名称搜索',
    typeNameOrPull: '输入名称搜索，或下拉查看全部客户',
    typeNameOrEnter: '输入名称搜索，或按回车键查看全部客户',
    switchAccount: '换账号登录',
    allOrders: '查看所有订单',
    notSwitched: '未能切换到该公司，请重试',
    maybeSwitched: '未收到服务器的答复，公司可能已切换，请重新选择',
  },
  {
    selectCustomer: 'Customers',
    selectCompany: 'Select company',
    search: 'Search',
    nothingFound: 'No Data',
    typeName: 'Type a name to search',
    typeNameOrPull: 'Type a name, or pull down to see all customers',
    typeNameOrEnter: 'Type a name, or press Enter to see all customers',
    switchAccount: 'Log out',
    allOrders: 'View all orders',
    notSwitched: 'Could not switch to this company. Please try again.',
    maybeSwitched: 'The server did not answer, but may have switched the company. Please choose again.',
  },
);
