import { textTable } from '@app/core/language/text-table';
import { documentTexts } from '@app/tmc/expired-documents';

export const bookCredentialTexts = textTable(
  {
    heading: '证件信息:',
    maintain: '维护证件',
    modify: '修改',
    save: '保存',
    type: '证件类型:',
    number: '证件号码:',
    expired: documentTexts.chinese.expired,
    surname: '姓:',
    givenname: '名:',
  },
  {
    heading: 'Document:',
    maintain: 'ID maintain',
    modify: 'Modify',
    save: 'Save',
    type: 'ID type:',
    number: 'ID number:',
    expired: documentTexts.english.expired,
    surname: 'Surname:',
    givenname: 'Name:',
  },
);
