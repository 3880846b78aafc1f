import { ticketNotices } from './ticket-consent';

it('lists the notices of every booked airline, and the common notices once', () => {
  const flightWith = (notice: string) => ({
    FlightRule: { AirlineRules: { 规则: [{ [notice]: 'https://a.example' }] }, CommonRules: [{ 购票须知: '' }] },
  });
  const notices = ticketNotices([flightWith('北辰航空须知'), flightWith('云岭航空须知')]);
  expect(notices.map(({ key }) => key)).toEqual(['北辰航空须知', '云岭航空须知', '购票须知']);
});
