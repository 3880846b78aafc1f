export interface Trafficline {
  Id: string;
  Code: string;
  Tag: 'Airport' | 'AirportCity';
  Name: string;
  Nickname: string;
  CityName: string;
  CityCode: string;
  AirportCityCode: string;
  CountryCode: string;
  EnglishName: string;
  Pinyin: string;
  Initial: string;
  IsHot: boolean;
  Sequence: number;
  DestinationAreaType?: number;
}

export interface City {
  /** Three letters, such as "BJS". */
  code: string;
  /** Such as "1101". */
  number: string;
  name: string;
  latitude: number;
  longitude: number;
  record: Trafficline;
  airports: Trafficline[];
}

// Code, number, name, pinyin, latitude, longitude; then each airport's code, name and English name. Hot cities first.
const HOT_DOMESTIC = 12;
const domesticTable = `
BJS 1101 北京 bei-jing 39.9 116.4 PEK:首都:Capital PKX:大兴:Daxing
SHA 3101 上海 shang-hai 31.2 121.5 SHA:虹桥:Hongqiao PVG:浦东:Pudong
CAN 4401 广州 guang-zhou 23.1 113.3 CAN:白云:Baiyun
SZX 4403 深圳 shen-zhen 22.5 114.1 SZX:宝安:Bao'an
CTU 5101 成都 cheng-du 30.7 104.1 CTU:双流:Shuangliu TFU:天府:Tianfu
HGH 3301 杭州 hang-zhou 30.3 120.2 HGH:萧山:Xiaoshan
WUH 4201 武汉 wu-han 30.6 114.3 WUH:天河:Tianhe
SIA 6101 西安 xi-an 34.3 108.9 XIY:咸阳:Xianyang
CKG 5001 重庆 chong-qing 29.6 106.6 CKG:江北:Jiangbei
NKG 3201 南京 nan-jing 32.1 118.8 NKG:禄口:Lukou
XMN 3502 厦门 xia-men 24.5 118.1 XMN:高崎:Gaoqi
KMG 5301 昆明 kun-ming 25.0 102.7 KMG:长水:Changshui
TAO 3702 青岛 qing-dao 36.1 120.4 TAO:胶东:Jiaodong
CSX 4301 长沙 chang-sha 28.2 112.9 CSX:黄花:Huanghua
TSN 1201 天津 tian-jin 39.1 117.2 TSN:滨海:Binhai
CGO 4101 郑州 zheng-zhou 34.7 113.6 CGO:新郑:Xinzheng
DLC 2102 大连 da-lian 38.9 121.6 DLC:周水子:Zhoushuizi
SHE 2101 沈阳 shen-yang 41.8 123.4 SHE:桃仙:Taoxian
HRB 2301 哈尔滨 ha-er-bin 45.8 126.5 HRB:太平:Taiping
CGQ 2201 长春 chang-chun 43.8 125.3 CGQ:龙嘉:Longjia
TNA 3701 济南 ji-nan 36.7 117.1 TNA:遥墙:Yaoqiang
FOC 3501 福州 fu-zhou 26.1 119.3 FOC:长乐:Changle
HFE 3401 合肥 he-fei 31.8 117.2 HFE:新桥:Xinqiao
KHN 3601 南昌 nan-chang 28.7 115.9 KHN:昌北:Changbei
NNG 4501 南宁 nan-ning 22.8 108.4 NNG:吴圩:Wuxu
KWE 5201 贵阳 gui-yang 26.6 106.6 KWE:龙洞堡:Longdongbao
HAK 4601 海口 hai-kou 20.0 110.2 HAK:美兰:Meilan
SYX 4602 三亚 san-ya 18.3 109.5 SYX:凤凰:Phoenix
TYN 1401 太原 tai-yuan 37.9 112.5 TYN:武宿:Wusu
SJW 1301 石家庄 shi-jia-zhuang 38.0 114.5 SJW:正定:Zhengding
HET 1501 呼和浩特 hu-he-hao-te 40.8 111.7 HET:白塔:Baita
LHW 6201 兰州 lan-zhou 36.1 103.8 LHW:中川:Zhongchuan
XNN 6301 西宁 xi-ning 36.6 101.8 XNN:曹家堡:Caojiabao
INC 6401 银川 yin-chuan 38.5 106.2 INC:河东:Hedong
URC 6501 乌鲁木齐 wu-lu-mu-qi 43.8 87.6 URC:天山:Tianshan
LXA 5401 拉萨 la-sa 29.7 91.1 LXA:贡嘎:Gonggar
NGB 3302 宁波 ning-bo 29.9 121.6 NGB:栎社:Lishe
WNZ 3303 温州 wen-zhou 28.0 120.7 WNZ:龙湾:Longwan
WUX 3202 无锡 wu-xi 31.5 120.3 WUX:硕放:Shuofang
CZX 3204 常州 chang-zhou 31.8 120.0 CZX:奔牛:Benniu
NTG 3206 南通 nan-tong 32.0 120.9 NTG:兴东:Xingdong
XUZ 3203 徐州 xu-zhou 34.2 117.3 XUZ:观音:Guanyin
ZUH 4404 珠海 zhu-hai 22.3 113.6 ZUH:金湾:Jinwan
SWA 4452 揭阳 jie-yang 23.5 116.4 SWA:潮汕:Chaoshan
ZHA 4408 湛江 zhan-jiang 21.3 110.4 ZHA:吴川:Wuchuan
JJN 3505 泉州 quan-zhou 24.9 118.7 JJN:晋江:Jinjiang
KWL 4503 桂林 gui-lin 25.3 110.3 KWL:两江:Liangjiang
BHY 4505 北海 bei-hai 21.5 109.1 BHY:福成:Fucheng
YNT 3706 烟台 yan-tai 37.5 121.4 YNT:蓬莱:Penglai
WEH 3710 威海 wei-hai 37.5 122.1 WEH:大水泊:Dashuibo
LJG 5307 丽江 li-jiang 26.9 100.2 LJG:三义:Sanyi
DLU 5329 大理 da-li 25.6 100.3 DLU:凤仪:Fengyi
JHG 5328 西双版纳 xi-shuang-ban-na 22.0 100.8 JHG:嘎洒:Gasa
MIG 5107 绵阳 mian-yang 31.5 104.7 MIG:南郊:Nanjiao
YIH 4205 宜昌 yi-chang 30.7 111.3 YIH:三峡:Sanxia
DYG 4308 张家界 zhang-jia-jie 29.1 110.5 DYG:荷花:Hehua
LYA 4103 洛阳 luo-yang 34.6 112.5 LYA:北郊:Beijiao
BAV 1502 包头 bao-tou 40.7 109.8 BAV:东河:Donghe
DSN 1506 鄂尔多斯 e-er-duo-si 39.6 109.8 DSN:伊金霍洛:Ejin-Horo
AQG 3408 安庆 an-qing 30.5 117.1 AQG:天柱山:Tianzhushan
KHG 6531 喀什 ka-shi 39.5 76.0 KHG:徕宁:Laining
RIZ 3711 日照 ri-zhao 35.4 119.5 RIZ:山字河:Shanzihe`;

// Country, part of the world and English name, then the same columns as above.
const HOT_INTERNATIONAL = 9;
const internationalTable = `
HK 11 Hong-Kong HKG 8101 香港 xiang-gang 22.3 114.2 HKG:国际:International
TW 11 Taipei TPE 7101 台北 tai-bei 25.0 121.6 TPE:桃园:Taoyuan TSA:松山:Songshan
JP 2 Tokyo TYO 9001 东京 dong-jing 35.7 139.7 HND:羽田:Haneda NRT:成田:Narita
KR 2 Seoul SEL 9002 首尔 shou-er 37.6 127.0 ICN:仁川:Incheon
SG 3 Singapore SIN 9003 新加坡 xin-jia-po 1.4 103.8 SIN:樟宜:Changi
TH 3 Bangkok BKK 9004 曼谷 man-gu 13.8 100.5 BKK:素万那普:Suvarnabhumi
GB 9 London LON 9005 伦敦 lun-dun 51.5 -0.1 LHR:希思罗:Heathrow LGW:盖特威克:Gatwick
US 7 New-York NYC 9006 纽约 niu-yue 40.7 -74.0 JFK:肯尼迪:Kennedy
AU 6 Sydney SYD 9007 悉尼 xi-ni -33.9 151.2 SYD:金斯福德:Kingsford-Smith
MO 11 Macao MFM 8201 澳门 ao-men 22.2 113.5 MFM:国际:International
JP 2 Osaka OSA 9008 大阪 da-ban 34.7 135.5 KIX:关西:Kansai
MY 3 Kuala-Lumpur KUL 9009 吉隆坡 ji-long-po 3.1 101.7 KUL:国际:International
AE 4 Dubai DXB 9010 迪拜 di-bai 25.2 55.3 DXB:国际:International
KZ 5 Almaty ALA 9011 阿拉木图 a-la-mu-tu 43.2 76.9 ALA:国际:International
US 7 Los-Angeles LAX 9012 洛杉矶 luo-shan-ji 34.1 -118.2 LAX:国际:International
US 7 Orlando ORL 1576 奥兰多 ao-lan-duo 28.5 -81.4 MCO:国际:International
CA 7 Vancouver YVR 9013 温哥华 wen-ge-hua 49.3 -123.1 YVR:国际:International
BR 8 Sao-Paulo SAO 9014 圣保罗 sheng-bao-luo -23.6 -46.6 GRU:瓜鲁柳斯:Guarulhos
FR 9 Paris PAR 9015 巴黎 ba-li 48.9 2.4 CDG:戴高乐:Charles-de-Gaulle
DE 9 Frankfurt FRA 9016 法兰克福 fa-lan-ke-fu 50.1 8.7 FRA:国际:International
EG 10 Cairo CAI 9017 开罗 kai-luo 30.0 31.2 CAI:国际:International`;

const rowsOf = (table: string) =>
  table
    .trim()
    .split('\n')
    .map((row) => row.split(' '));

const spaced = (name: string) => name.replaceAll('-', ' ');

// The app has these ids in its code, for the two cities with which its search forms start.
const knownIds: Record<string, string | undefined> = { BJS: '9278', SHA: '9260' };

/** The cities whose English name is not their pinyin. */
const englishNames: Record<string, string | undefined> = {
  西安: "Xi'an",
  哈尔滨: 'Harbin',
  呼和浩特: 'Hohhot',
  乌鲁木齐: 'Urumqi',
  拉萨: 'Lhasa',
  鄂尔多斯: 'Ordos',
  喀什: 'Kashgar',
};

function cityOf(row: string[], place: number, more: Partial<Trafficline>): City {
  const [code, number, name, pinyin, latitude, longitude, ...airports] = row;
  const syllables = pinyin.split('-');
  const Pinyin = pinyin[0].toUpperCase() + syllables.join('').slice(1);
  const record: Trafficline = {
    Id: knownIds[code] ?? `${number}0`,
    Code: code,
    Tag: 'AirportCity',
    Name: name,
    Nickname: name,
    CityName: name,
    CityCode: number,
    AirportCityCode: code,
    CountryCode: 'CN',
    EnglishName: englishNames[name] ?? Pinyin,
    Pinyin,
    Initial: syllables.map((syllable) => syllable[0]).join(''),
    IsHot: false,
    Sequence: (place + 1) * 10,
    ...more,
  };
  const airportOf = ([Code, ownName, englishName]: string[], index: number): Trafficline => ({
    ...record,
    Id: `${number}${index + 1}`,
    Code,
    Tag: 'Airport',
    Name: `${name}${ownName}机场`,
    Nickname: name + ownName,
    EnglishName: `${record.EnglishName} ${spaced(englishName)} Airport`,
    IsHot: false,
    Sequence: record.Sequence + index + 1,
  });
  const position = { latitude: Number(latitude), longitude: Number(longitude) };
  return { code, number, name, ...position, record, airports: airports.map((text) => text.split(':')).map(airportOf) };
}

export const domesticCities = rowsOf(domesticTable).map((row, place) =>
  cityOf(row, place, { IsHot: place < HOT_DOMESTIC }),
);

export const internationalCities = rowsOf(internationalTable).map(([CountryCode, area, englishName, ...row], place) =>
  cityOf(row, place, {
    CountryCode,
    DestinationAreaType: Number(area),
    EnglishName: spaced(englishName),
    IsHot: place < HOT_INTERNATIONAL,
  }),
);

export const trafficlinesOf = (cities: City[]) => cities.flatMap(({ record, airports }) => [record, ...airports]);

/** The city with this code, or with an airport of this code. */
export function findCity(code: string): City | undefined {
  return [...domesticCities, ...internationalCities].find(
    (city) => city.code === code || city.airports.some((airport) => airport.Code === code),
  );
}

export function kilometresBetween(from: City, to: City): number {
  const radians = (degrees: number) => (degrees * Math.PI) / 180;
  const [fromLatitude, toLatitude] = [radians(from.latitude), radians(to.latitude)];
  const cosine =
    Math.sin(fromLatitude) * Math.sin(toLatitude) +
    Math.cos(fromLatitude) * Math.cos(toLatitude) * Math.cos(radians(from.longitude - to.longitude));
  return Math.round(6371 * Math.acos(Math.min(1, cosine)));
}
