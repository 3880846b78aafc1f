declare module 'solarlunar' {
  const solarLunar: {
    solar2lunar(year: number, month: number, day: number): { dayCn: string } | -1; // -1: year not covered
    lunar2solar(
      year: number,
      month: number,
      day: number,
      isLeapMonth: boolean,
    ): { cYear: number; cMonth: number; cDay: number } | -1;
  };
  export default solarLunar;
}
