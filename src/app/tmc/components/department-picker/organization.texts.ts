import { textTable } from '@app/core/language/text-table';

export const organizationTexts = textTable(
  {
    hint: '请输入部门名称',
    root: '部门',
    lowerLevel: '下级',
    notATree: '不是一棵树',
    changeMode: '切换列表或树形显示',
  },
  {
    hint: 'Department name',
    root: 'Departments',
    lowerLevel: 'Open',
    notATree: 'The departments do not form a tree',
    changeMode: 'Switch between list and tree',
  },
);
