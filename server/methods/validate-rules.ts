import { Methods, openMethod } from '../protocol';

const CREDENTIALS = 'Corvane.Domain.Entities.Member.CredentialsEntity';

const rule = (Pattern: string, Message = '') => ({ Pattern, Options: '', IsRange: false, Message });
const required = (Name: string, Message: string, ...more: ReturnType<typeof rule>[]) => ({
  Name,
  Message,
  Rules: [rule('\\S'), ...more],
});

const credentialRules = [
  required('Type', '请选择证件类型'),
  required('Surname', '请输入证件上的姓', rule('^.{1,50}$', '姓不能超过50个字符')),
  required('Givenname', '请输入证件上的名', rule('^.{1,50}$', '名不能超过50个字符')),
  required('Gender', '请选择性别'),
  required('Number', '请输入证件号码', rule('^.{1,30}$', '证件号码不能超过30位')),
  required('Birthday', '请选择出生日期'),
  required('ExpirationDate', '请选择证件有效期'),
  required('Country', '请选择国籍'),
  required('IssueCountry', '请选择发证国家'),
];

export const validateRuleMethods: Methods = {
  'ApiHomeUrl-Home-GetValidateRule': openMethod<{ Name: string }>(({ data }) =>
    data.Name === CREDENTIALS ? credentialRules : [],
  ),
};
