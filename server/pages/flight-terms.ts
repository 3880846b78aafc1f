import { Router } from 'express';
import { AGREE_TO_LEAVE, phonePage } from './phone-page';

const terms: Record<string, string[]> = {
  carriage: [
    '旅客、行李运输总条件',
    '请凭购票时使用的有效证件，在航班起飞前45分钟办妥乘机手续。',
    '客票须按航段顺序使用，不得转让。变更和退票按所购舱位的规定收费。',
    '每位旅客可随身携带一件不超过5公斤的行李，免费托运额度以所购舱位为准。',
  ],
  'dangerous-goods': [
    '锂电池及危险品乘机须知',
    '充电宝和备用锂电池只能随身携带，不得托运，飞行全程不得使用。',
    '额定能量不超过100Wh的可以携带；100Wh至160Wh的须经航空公司批准。',
    '禁止携带或托运易燃、易爆、有毒和腐蚀性物品。',
  ],
  insurance: [
    '保险条款',
    '保障自被保险人通过安全检查时开始，至抵达目的地走出舱门时结束。',
    '航班起飞前可以随机票一同退保，起飞后不可退保。',
    '发生保险事故后，请在48小时内报案，并保留登机牌和相关证明。',
  ],
};

/** The ticket notices and insurance terms that a booking links to. */
export function flightTermsPages(router: Router): void {
  for (const [name, [title, ...paragraphs]] of Object.entries(terms)) {
    const body = `<h1>${title}</h1>${paragraphs.map((text) => `<p>${text}</p>`).join('')}${AGREE_TO_LEAVE}`;
    router.get(
      `/flight-terms/${name}`,
      ({ query }, response) => void response.send(phonePage(title, body, query['lang'])),
    );
  }
}
