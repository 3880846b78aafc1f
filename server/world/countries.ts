const codes = (
  'CN HK MO TW US JP KR SG TH MY GB FR DE AU CA AE AR AT BD BE BR CH CL CZ DK EG ES ET FI GR HU ID IE IL IN IT KE KH ' +
  'KZ LA LK MA MM MN MV MX NG NL NO NP NZ PE PH PK PL PT QA RS RU SA SE TR UA UZ VN ZA'
).split(' ');

const namesIn = (language: string) => new Intl.DisplayNames(language, { type: 'region' });
const [chinese, english] = [namesIn('zh-CN'), namesIn('en')];
const shortNames: Record<string, string | undefined> = { HK: '中国香港', MO: '中国澳门', TW: '中国台湾' };

export const countries = codes.map((Code, index) => ({
  Id: String(index + 1),
  Code,
  Name: shortNames[Code] ?? chinese.of(Code) ?? Code,
  EnglishName: english.of(Code) ?? Code,
  Sequence: index + 1,
}));
