import { pictureUrl } from '../pages/pictures';
import { Methods, method } from '../protocol';
import { domesticCities } from '../world/airports';
import { seeded } from '../world/seeded';

const names = ['云栖江畔酒店', '槐序雅居酒店', '听潮商务酒店', '松间国际大酒店', '晚樱精选酒店', '望岚公馆'];
const streets = ['临江路', '望云街', '海岚大道', '青禾路'];

export const recommendedHotelMethods: Methods = {
  'TmcApiHotelUrl-Home-RecommendHotel': method<{ CityCode: string }>(({ data, origin }) => {
    const city = domesticCities.find(({ number, code }) => [number, code].includes(data.CityCode));
    const chance = seeded(`recommended hotels of ${city?.number}`);
    const HotelDayPrices = (city ? names : []).map((name, index) => ({
      Id: `${city?.number}00${index + 1}`,
      HotelName: `${city?.name}${name}`,
      HotelFileName: pictureUrl(origin, 'hotel', `${city?.number}-${index}`),
      HotelCategory: (chance.between(42, 49) / 10).toFixed(1),
      HotelAddress: `${chance.pick(streets)}${chance.between(1, 300)}号`,
      Price: chance.between(298, 888),
    }));
    return { HotelDayPrices, HotelDefaultImg: `${origin}/img/default.svg` };
  }),
};
