import { textTable } from '@app/core/language/text-table';
import { credentialsTexts } from '@app/tmc/components/credentials/credentials.texts';

export const credentialManagementTexts = textTable(
  {
    title: '证件管理',
    save: '保存',
    update: '修改信息',
    drop: '删除',
    remove: '删除证件',
    form: credentialsTexts.chinese,
  },
  {
    title: 'Certificate management',
    save: 'Save',
    update: 'Update information',
    drop: 'Delete',
    remove: 'Delete certificate',
    form: credentialsTexts.english,
  },
);
