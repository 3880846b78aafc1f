import { City } from './airports';

interface Place {
  name: string;
  english: string;
}

export interface District extends Place {
  streets: Place[];
}

// A city's districts, each followed by two of its streets. The last rows are those of all other cities in and outside China.
const table = `
北京 朝阳区:Chaoyang 建国路:Jianguo-Road 朝外大街:Chaowai-Street 海淀区:Haidian 中关村大街:Zhongguancun-Street 学院路:Xueyuan-Road 西城区:Xicheng 月坛南街:South-Yuetan-Street 车公庄大街:Chegongzhuang-Street 东城区:Dongcheng 东直门外大街:Dongzhimenwai-Street 崇文门外大街:Chongwenmenwai-Street 丰台区:Fengtai 丰台北路:North-Fengtai-Road 方庄路:Fangzhuang-Road
上海 黄浦区:Huangpu 西藏中路:Middle-Xizang-Road 淮海中路:Middle-Huaihai-Road 静安区:Jing'an 南京西路:West-Nanjing-Road 北京西路:West-Beijing-Road 徐汇区:Xuhui 漕溪北路:North-Caoxi-Road 肇嘉浜路:Zhaojiabang-Road 浦东新区:Pudong 世纪大道:Century-Avenue 张杨路:Zhangyang-Road 长宁区:Changning 延安西路:West-Yan'an-Road 仙霞路:Xianxia-Road
广州 天河区:Tianhe 天河路:Tianhe-Road 体育东路:East-Tiyu-Road 越秀区:Yuexiu 环市东路:East-Huanshi-Road 东风中路:Middle-Dongfeng-Road 海珠区:Haizhu 江南大道:Jiangnan-Avenue 新港东路:East-Xingang-Road 荔湾区:Liwan 康王路:Kangwang-Road 花地大道:Huadi-Avenue 番禺区:Panyu 汉溪大道:Hanxi-Avenue 迎宾路:Yingbin-Road
深圳 南山区:Nanshan 深南大道:Shennan-Avenue 后海大道:Houhai-Avenue 福田区:Futian 福华路:Fuhua-Road 彩田路:Caitian-Road 罗湖区:Luohu 人民南路:South-Renmin-Road 宝安南路:South-Bao'an-Road 宝安区:Bao'an 创业路:Chuangye-Road 新湖路:Xinhu-Road 龙岗区:Longgang 龙翔大道:Longxiang-Avenue 龙平路:Longping-Road
成都 锦江区:Jinjiang 东大街:East-Street 春熙路:Chunxi-Road 青羊区:Qingyang 人民中路:Middle-Renmin-Road 光华大道:Guanghua-Avenue 武侯区:Wuhou 人民南路:South-Renmin-Road 科华北路:North-Kehua-Road 成华区:Chenghua 建设路:Jianshe-Road 双林路:Shuanglin-Road 高新区:Gaoxin 天府大道:Tianfu-Avenue 益州大道:Yizhou-Avenue
杭州 上城区:Shangcheng 解放路:Jiefang-Road 钱江路:Qianjiang-Road 拱墅区:Gongshu 莫干山路:Moganshan-Road 延安路:Yan'an-Road 西湖区:Xihu 文三路:Wensan-Road 天目山路:Tianmushan-Road 滨江区:Binjiang 江南大道:Jiangnan-Avenue 江汉路:Jianghan-Road 萧山区:Xiaoshan 市心路:Shixin-Road 金城路:Jincheng-Road
武汉 江汉区:Jianghan 解放大道:Jiefang-Avenue 建设大道:Jianshe-Avenue 武昌区:Wuchang 中北路:Zhongbei-Road 友谊大道:Youyi-Avenue 洪山区:Hongshan 珞喻路:Luoyu-Road 雄楚大道:Xiongchu-Avenue 江岸区:Jiang'an 中山大道:Zhongshan-Avenue 沿江大道:Yanjiang-Avenue 汉阳区:Hanyang 汉阳大道:Hanyang-Avenue 鹦鹉大道:Yingwu-Avenue
西安 雁塔区:Yanta 雁塔路:Yanta-Road 小寨东路:East-Xiaozhai-Road 碑林区:Beilin 长安北路:North-Chang'an-Road 友谊东路:East-Youyi-Road 莲湖区:Lianhu 劳动南路:South-Laodong-Road 西关正街:Xiguan-Street 未央区:Weiyang 未央路:Weiyang-Road 凤城五路:Fengcheng-5th-Road 高新区:Gaoxin 高新路:Gaoxin-Road 科技路:Keji-Road
重庆 渝中区:Yuzhong 民族路:Minzu-Road 八一路:Bayi-Road 江北区:Jiangbei 建新北路:North-Jianxin-Road 红石路:Hongshi-Road 渝北区:Yubei 金开大道:Jinkai-Avenue 新南路:Xinnan-Road 南岸区:Nan'an 南坪西路:West-Nanping-Road 江南大道:Jiangnan-Avenue 沙坪坝区:Shapingba 沙南街:Shanan-Street 小新街:Xiaoxin-Street
南京 玄武区:Xuanwu 珠江路:Zhujiang-Road 中山东路:East-Zhongshan-Road 秦淮区:Qinhuai 太平南路:South-Taiping-Road 瑞金路:Ruijin-Road 鼓楼区:Gulou 中央路:Zhongyang-Road 湖南路:Hunan-Road 建邺区:Jianye 江东中路:Middle-Jiangdong-Road 水西门大街:Shuiximen-Street 雨花台区:Yuhuatai 软件大道:Ruanjian-Avenue 雨花西路:West-Yuhua-Road
厦门 思明区:Siming 湖滨南路:South-Hubin-Road 厦禾路:Xiahe-Road 湖里区:Huli 嘉禾路:Jiahe-Road 仙岳路:Xianyue-Road 集美区:Jimei 石鼓路:Shigu-Road 集源路:Jiyuan-Road 海沧区:Haicang 滨湖北路:North-Binhu-Road 沧虹路:Canghong-Road 同安区:Tong'an 环城西路:West-Huancheng-Road 银湖中路:Middle-Yinhu-Road
昆明 五华区:Wuhua 人民中路:Middle-Renmin-Road 东风西路:West-Dongfeng-Road 盘龙区:Panlong 北京路:Beijing-Road 白云路:Baiyun-Road 官渡区:Guandu 春城路:Chuncheng-Road 民航路:Minhang-Road 西山区:Xishan 环城西路:West-Huancheng-Road 人民西路:West-Renmin-Road 呈贡区:Chenggong 彩云南路:South-Caiyun-Road 春融街:Chunrong-Street
其他 滨江区:Binjiang 临江路:Linjiang-Road 望云街:Wangyun-Street 云湖区:Yunhu 海岚大道:Hailan-Avenue 望云街:Wangyun-Street 东岭区:Dongling 青禾路:Qinghe-Road 临江路:Linjiang-Road 青禾区:Qinghe 青禾路:Qinghe-Road 海岚大道:Hailan-Avenue 高新区:Gaoxin 海岚大道:Hailan-Avenue 望云街:Wangyun-Street
境外 中心区:Central 车站路:Station-Road 市政厅路:City-Hall-Road 老城区:Old-Town 花园街:Garden-Street 教堂街:Church-Street 海滨区:Waterfront 海港路:Harbour-Road 滨海大道:Marine-Drive 公园区:Parkside 公园大道:Park-Avenue 湖畔路:Lake-Road 大学区:University 学院街:College-Street 图书馆路:Library-Road`;

function placeOf(text: string): Place {
  const [name, english] = text.split(':');
  return { name, english: english.replaceAll('-', ' ') };
}

const districtsByCity = new Map(
  table
    .trim()
    .split('\n')
    .map((row) => {
      const [city, ...places] = row.split(' ');
      const districts = places
        .map(placeOf)
        .flatMap((district, at, all): District[] =>
          at % 3 ? [] : [{ ...district, streets: all.slice(at + 1, at + 3) }],
        );
      return [city, districts];
    }),
);

export const districts = [...districtsByCity.values()].flat();

export const districtsOf = ({ name, record }: City): District[] =>
  districtsByCity.get(name) ?? districtsByCity.get(record.CountryCode === 'CN' ? '其他' : '境外') ?? [];
