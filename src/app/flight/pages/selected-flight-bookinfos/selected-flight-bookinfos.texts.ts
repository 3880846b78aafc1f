import { textTable } from '@app/core/language/text-table';
import { CredentialsEntity } from '@app/tmc/models/credential.models';
import { chosenFlightRowTexts } from '../../components/flight-row.texts';
import { LowerSegmentEntity } from '../../models/flight.models';
import { getHHmm } from '../../rules/flight-times';

const NO_WINDOW = '0-0:00';

const minutesOf = ({ LowerSegmentFlightLowerFare: minutes }: LowerSegmentEntity) =>
  minutes && minutes !== NO_WINDOW ? minutes : '60';
const flightOf = ({ Number, TakeoffTime }: LowerSegmentEntity) => `${Number}\u00a0 ${getHHmm(TakeoffTime)}`;

export type ChosenFlightsTexts = typeof chosenFlightsTexts.chinese;

/** Includes the texts of the rows. */
export const chosenFlightsTexts = textTable(
  {
    ...chosenFlightRowTexts.chinese,
    title: '当前已选择航班信息',
    documentNumber: (credential?: CredentialsEntity) => credential?.HideNumber,
    to: '到',
    legTag: (leg: string) => `[${leg}]`,
    remove: '删除',
    chooseAgain: '重选',
    fare: '机票票价:',
    tax: '税费:',
    cheaperFlight: (lower: LowerSegmentEntity) =>
      `当前航班前后${minutesOf(lower)}分钟内有更低价航班:\n${flightOf(lower)}`,
    takeCheaper: '选择更低价',
    chooseReturn: '选择回程',
    nothingChosen: '尚未选择航班',
    next: '下一步',
    confirmExchange: '确认改签',
    goOnWithout: (names: string) => `${names}尚未选择航班，继续将不为其预订，是否继续？`,
    goOnWithoutReturn: '您尚未选择回程，继续将只预订去程，是否继续？',
  },
  {
    ...chosenFlightRowTexts.english,
    title: 'Selected flight information',
    documentNumber: (credential) => credential?.Number,
    to: ' - ',
    legTag: () => '',
    remove: 'Remove',
    chooseAgain: 'Reset',
    fare: '',
    tax: 'Tax:',
    cheaperFlight: (lower) =>
      `There is a cheaper flight within 60 minutes before and after the flight you choose:\n${flightOf(lower)}${lower.LowestFare ? `,Fare:￥${lower.LowestFare}` : ''}`,
    takeCheaper: 'take this flight',
    chooseReturn: '选择回程',
    nothingChosen: 'No flight chosen yet',
    next: 'Next',
    confirmExchange: 'Ok',
    goOnWithout: (names) => `No flight is chosen for ${names}. Go on without them?`,
    goOnWithoutReturn: 'You have not chosen a return flight. Go on with the way out alone?',
  },
);
