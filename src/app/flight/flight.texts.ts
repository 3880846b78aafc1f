import { textTable } from '@app/core/language/text-table';

/** The messages of the flight service. */
export const flightTexts = textTable(
  {
    loadingDetail: '正在获取详情',
    loadingPolicy: '正在计算差标信息',
    tooManyPassengers: '添加的乘客数量不能超过9个',
    selfNotLoaded: '信息加载失败，请重试',
    refused: '超标不可预订',
    refusedFor: (names: string) => `${names}，超标不可预订`,
    replacementRefusedFor: (names: string) => `${names}，超标不可替换`,
    noVerdictFor: (names: string) => `${names}，差标获取失败，未能选择该航班`,
    askToReplace: '是否替换旅客的航班信息？',
    otherReturnAirport: '回程航班出发机场与去程航班抵达机场不同',
    goOn: '继续',
    chooseAgain: '重选',
    outboundFlightLost: (flight: string) => `选择已失效，请重新选择去程航班（原选 ${flight}）`,
    flightsLost: (flights: string) =>
      `选择已失效，请重新选择航班。接下来选择的航班适用于所有旅客，之后可逐一重选。原选：\n${flights}`,
  },
  {
    loadingDetail: 'Loading fares',
    loadingPolicy: 'Checking the travel policy',
    tooManyPassengers: 'You cannot add more than 9 passengers',
    selfNotLoaded: 'Your details could not be loaded. Please try again',
    refused: 'Out of policy: cannot be booked',
    refusedFor: (names) => `${names}: out of policy, cannot be booked`,
    replacementRefusedFor: (names) => `${names}: out of policy, the flight was not replaced`,
    noVerdictFor: (names) => `${names}: the travel policy could not be checked, so this flight was not chosen`,
    askToReplace: "Replace the passengers' flights?",
    otherReturnAirport: 'The return flight leaves from another airport than the one you arrive at',
    goOn: 'Continue',
    chooseAgain: 'Choose again',
    outboundFlightLost: (flight) =>
      `Your choice has lapsed. Please choose the outbound flight again (it was ${flight}).`,
    flightsLost: (flights) =>
      `Your choices have lapsed. The next flight you choose is for everybody; you can then choose again for each. Until now they had:\n${flights}`,
  },
);
