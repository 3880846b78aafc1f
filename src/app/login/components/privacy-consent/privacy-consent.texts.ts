import { textTable } from '@app/core/language/text-table';

export const privacyConsentTexts = textTable(
  {
    readAndAgree: '阅读并同意',
    statement: '登录即代表您已同意我们的',
    policy: '《隐私政策》',
    header: '请您阅读并同意以下条款',
    refuse: '不同意',
    agree: '同意',
  },
  {
    readAndAgree: 'I have read and accept the',
    statement: 'By signing in you accept our',
    policy: 'Privacy Policy',
    header: 'Please read and accept these terms',
    refuse: 'Disagree',
    agree: 'Agree',
  },
);
