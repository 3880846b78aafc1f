const [MINUTE, HOUR, DAY] = [60, 3600, 86_400];

/** 3661 seconds give "1小时1分钟01秒", in English "1h1m01s"; nothing once the time is up. */
export function calcDayFormat(seconds: number | undefined, isEnglish = false): string {
  if (!seconds || seconds <= 0) return '';
  const [hourUnit, minuteUnit, secondUnit] = isEnglish ? ['h', 'm', 's'] : ['小时', '分钟', '秒'];
  const days = Math.floor(seconds / DAY);
  const hours = Math.floor((seconds % DAY) / HOUR);
  const minutes = Math.floor((seconds % HOUR) / MINUTE);
  return [
    days ? `${days}天` : '',
    days || hours ? hours + hourUnit : '',
    minutes ? minutes + minuteUnit : '',
    String(seconds % MINUTE).padStart(2, '0') + secondUnit,
  ].join('');
}
