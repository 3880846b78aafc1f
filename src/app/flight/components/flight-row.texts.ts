import { textTable } from '@app/core/language/text-table';

/** A page can pass its own texts to a row. A missing text is shown as empty. */
export type FlightRowTexts = Partial<typeof flightRowTexts.chinese>;

export const flightRowTexts = textTable(
  {
    has: '有',
    meal: '餐食',
    isStop: '经停',
    directFly: '直飞',
    no: '无',
    common: '共享',
    agreement: '协',
    agreementAirline: '协议',
    agreementDesc: '协议价',
    planeType: '机型',
    lowestPrice: '最低价',
    lowestPriceRecommend: '最低价推荐',
  },
  {
    has: '',
    meal: 'Meal',
    isStop: 'Stop over',
    directFly: 'Non-stop',
    no: 'No ',
    common: 'Operated by ',
    agreement: 'A',
    agreementAirline: 'Corporate',
    agreementDesc: 'Corporate fare',
    planeType: 'Aircraft ',
    lowestPrice: 'Lowest price',
    lowestPriceRecommend: 'Lowest price recommendation',
  },
);

/** A chosen flight names its meal alone: "餐食", not "有餐食". */
export const chosenFlightRowTexts = textTable({ ...flightRowTexts.chinese, has: '' }, flightRowTexts.english);

/** The texts of the English list and booking pages. */
export const englishRowTexts = {
  ...flightRowTexts.english,
  agreementDesc: "'A' means Corporate Fares",
};
