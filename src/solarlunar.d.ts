declare module 'solarlunar' {
  const solarLunar: {
    solar2lunar(year: number, month: number, day: number): { dayCn: string } | -1; // -1: year not covered
  };
  export default solarLunar;
}
