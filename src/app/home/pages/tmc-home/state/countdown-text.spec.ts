import { calcDayFormat } from './countdown-text';

describe('calcDayFormat', () => {
  it.each([
    [0, false, ''],
    [5, false, '05秒'],
    [60, false, '1分钟00秒'],
    [3600, false, '1小时00秒'],
    [86_400, false, '1天0小时00秒'],
    [90_061, false, '1天1小时1分钟01秒'],
    [3661, true, '1h1m01s'],
  ])('writes %i seconds (English: %s) as "%s"', (seconds, isEnglish, text) => {
    expect(calcDayFormat(seconds, isEnglish)).toBe(text);
  });
});
