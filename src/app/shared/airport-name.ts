export const shortAirportName = (name = '') => name.replace('国际机场', '').replace('机场', '');
