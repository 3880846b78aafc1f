import { textTable } from '@app/core/language/text-table';

export const formTexts = textTable(
  {
    isEnglish: false, newTitle: '新增出差申请', editTitle: '出差编辑', traveller: '出行人:', department: '所属部门:',
    customer: '客户或公司:', enter: '请输入', subject: '出差事由:', addTrip: '添加行程', approver: '审批人:',
    costCenter: '成本中心:', days: '出差总天数:', remarks: '备注:', save: '保存', submit: '提交',
  },
  {
    isEnglish: true, newTitle: 'New travel application', editTitle: 'Travel edit', traveller: 'Travelers:', department: 'Department:',
    customer: 'Cust or Co:', enter: 'Please enter', subject: 'Business Trip:', addTrip: 'Add journey', approver: 'Approved by:',
    costCenter: 'Cost Center:', days: 'Travel days:', remarks: 'Remarks:', save: 'Save', submit: 'Submit',
  },
);

export const tripTexts = textTable(
  {
    trip: '行程', remove: '删除行程', type: '出差类别', domestic: '国内', international: '国际*港澳台', tools: '交通住宿',
    typeFirst: '请先选择出差类别', from: '出发城市', to: '到达城市', checkIn: '入住城市', start: '开始时间', end: '结束时间', reserve: '预订',
  },
  {
    trip: 'Trip', remove: 'Delete trip', type: 'Travel type', domestic: 'Domestic', international: 'INT*HK&MAC&TW', tools: 'Traffic of stay',
    typeFirst: 'Please choose the travel type first', from: 'Starting city', to: 'Arrival city', checkIn: 'Move to city', start: 'Strat time', end: 'End time', reserve: 'Reserve',
  },
);

export const cityTexts = textTable(
  {
    isEnglish: false, hint: '城市名称/拼音/关键字', ok: '确定', remove: '删除', refreshing: '正在刷新数据', empty: '暂无数据', more: '加载更多...',
  },
  {
    isEnglish: true, hint: 'City name/Pinyin/keywords', ok: 'OK', remove: 'Remove', refreshing: 'Refreshing...', empty: 'No Data', more: 'Loading...',
  },
);
