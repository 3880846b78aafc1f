import { initialCondition } from '../search-condition';
import { filterCountries } from './countries';
import { getRoomRateRuleMessage } from './rate-rules';
import { detailData } from './requests';

describe('international hotel search', () => {
  const countries = [
    { Code: 'CN', Name: '中国', EnglishName: 'China' },
    { Code: 'CH', Name: '瑞士' },
    { Code: 'IN', Name: '印度', PinYin: 'yindu' },
  ];

  it.each([
    ['', ['CN', 'CH', 'IN']],
    [' China ', ['CN']],
    ['中国香港', ['CN']],
    ['ch', ['CN', 'CH']],
    ['yin', ['IN']],
  ])('finds for "%s" the countries %j', (keyword, codes) => {
    expect(filterCountries(countries, keyword).map(({ Code }) => Code)).toEqual(codes);
  });

  it('shows only the rules for guests', () => {
    const rule = (Name: string, Description: string) => ({ Name, Description });
    const RoomPlanRules = [rule('DidIncrease', '不可取消'), rule('Cost', '底价'), rule('DidIncrease', '含税')];
    expect(getRoomRateRuleMessage({ RoomPlanRules })).toBe('不可取消,含税');
  });

  it('requests rooms for at least one adult, with the ages of the children', () => {
    const condition = { ...initialCondition(), adultCount: 0, children: [{ age: 5 }, { age: 0 }] };
    expect(detailData(condition)).toMatchObject({ AdultCount: 1, ChildCount: 2, ChildAges: '5,0' });
  });
});
