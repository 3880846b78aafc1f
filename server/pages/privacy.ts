import { Router } from 'express';
import { AGREE_TO_LEAVE, phonePage } from './phone-page';

const chinese = {
  title: '岚途商旅隐私政策',
  sections: [
    [
      '我们收集的信息',
      '为了替您预订机票、酒店和火车票，我们会收集您的姓名、手机号码、证件信息，以及所在公司提供的部门和差旅标准。',
    ],
    ['信息的使用', '这些信息只用于预订、退改、审批、结算和行程通知。我们不会出售您的信息，也不会将其用于广告。'],
    ['信息的共享', '完成预订所必需的信息会提供给航空公司、酒店、铁路和保险公司；订单和费用会提供给您所在的公司。'],
    ['设备权限', '位置用于查找附近的酒店，相机用于扫码和上传头像。您可以随时在系统设置中关闭，其他功能不受影响。'],
    ['保存与保护', '信息加密传输并保存在境内。账户注销后，除法律要求保留的交易记录外，我们会在三十天内删除。'],
    [
      '您的权利',
      '您可以在“我的”中查看、更正个人信息，或发送邮件至 privacy@lantu.example，我们会在十五个工作日内答复。',
    ],
  ],
};

const english = {
  title: 'Lantu Business Travel Privacy Policy',
  sections: [
    [
      'What we collect',
      'Your name, mobile number and travel documents, and the department and travel policy that your company gives us.',
    ],
    [
      'How we use it',
      'Only for bookings, changes, approvals, settlement and trip notices. We never sell it or use it for advertising.',
    ],
    [
      'Who receives it',
      'Airlines, hotels, railways and insurers receive what a booking needs. Your company receives orders and costs.',
    ],
    [
      'Device permissions',
      'Location finds hotels nearby; the camera scans codes and takes your picture. You can turn both off at any time.',
    ],
    [
      'How long we keep it',
      'We delete it within thirty days after your account is closed, except for records that the law requires.',
    ],
    [
      'Your rights',
      'View and correct your data under "My", or write to privacy@lantu.example. We answer within fifteen working days.',
    ],
  ],
};

export function privacyPage(router: Router): void {
  router.get('/privacy.html', (request, response) => {
    const { title, sections } = request.query['lang'] === 'en' ? english : chinese;
    const text = sections.map(([heading, paragraph]) => `<h2>${heading}</h2><p>${paragraph}</p>`).join('');
    response.send(phonePage(title, `<h1>${title}</h1>${text}${AGREE_TO_LEAVE}`));
  });
}
