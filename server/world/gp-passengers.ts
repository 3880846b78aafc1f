import { Session } from './accounts';
import { ID_CARD, PASSPORT, documentTypeName } from './documents';
import { World, worldPart } from './world';

export interface GpPassenger {
  Id: string;
  Name: string;
  CredentialsType: number;
  CredentialsTypeName: string;
  Number: string;
  Mobile: string;
  /** JSON text: the bank of the official card, or the unit. */
  Variables: string;
}

/** Name, card bin, index letters, and "T" for a hot one. A bank with several bins is listed once for each. */
export const cardBins = [
  ['中国建设银行', '628366', 'Z', 'T'],
  ['中国工商银行', '628288', 'Z', 'T'],
  ['中国农业银行', '628268', 'Z', 'T'],
  ['中国银行', '628388', 'Z', 'T'],
  ['交通银行', '628216', 'J', 'T'],
  ['招商银行', '628362', 'zs', 'T'],
  ['中国建设银行', '628266', 'Z'],
  ['中信银行', '628206', 'Z'],
  ['北京银行', '628203', 'b'],
  ['渤海银行', '628231', 'B'],
  ['成都银行', '628281', 'C'],
  ['光大银行', '628201', 'G'],
  ['广发银行', '628259', 'G'],
  ['华夏银行', '628318', 'H'],
  ['杭州银行', '628236', 'H'],
  ['江苏银行', '628210', 'J'],
  ['民生银行', '628258', 'M'],
  ['南京银行', '628242', 'N'],
  ['平安银行', '628296', 'P'],
  ['浦发银行', '628221', 'P'],
  ['上海银行', '628230', 'S'],
  ['兴业银行', '628212', 'X'],
  ['邮政储蓄银行', '628310', 'Y'],
].map(([Name, Number, Tag, Description = '']) => ({ Name, Number, Tag, Description }));

const byCard = (index: number) => ({ BankBin: cardBins[index].Number, BankName: cardBins[index].Name, Tag: '1' });

const samples = [
  ['沈清和', ID_CARD, '110101198203120017', '13800001021', byCard(0)],
  ['顾南乔', PASSPORT, 'E20481936', '13800001022', byCard(4)],
  ['陆怀安', ID_CARD, '31010119760908003X', '13800001023', { Organization: '青岚市水利勘测院', Tag: '2' }],
] as const;

const store = worldPart(() => ({ lastId: 5000, byBooker: new Map<string, GpPassenger[]>() }));

export const newPassengerId = (world: World) => String(++store(world).lastId);

/** The booker's own list, the newest last. An agent has one for each company. */
export function gpPassengersOf(world: World, { account, numbers }: Session): GpPassenger[] {
  const { byBooker } = store(world);
  const booker = `${account.id}/${numbers.TmcId}`;
  const passengers =
    byBooker.get(booker) ??
    samples.map(([Name, CredentialsType, Number, Mobile, verification]) => ({
      Id: newPassengerId(world),
      Name,
      CredentialsType,
      CredentialsTypeName: documentTypeName(CredentialsType),
      Number,
      Mobile,
      Variables: JSON.stringify(verification),
    }));
  byBooker.set(booker, passengers);
  return passengers;
}
