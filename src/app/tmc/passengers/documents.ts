import { CredentialsEntity, CredentialsType, isCredentialsType, isSameCredential } from '../models/credential.models';
import { PassengerBookInfo } from './passenger-list';

const { Passport, HmPass, TwPass, Taiwan, HvPass, TaiwanEp, ResidencePermit } = CredentialsType;

/** Whether a document serves. `home` is its holder's country, for documents that do not name theirs. */
export type DocumentRule = (document: CredentialsEntity, home?: string) => boolean;

/** The borders that a flight abroad crosses. */
export interface Regions {
  toHongKongOrMacau: boolean;
  toTaiwan: boolean;
  touchesMainland: boolean;
}

export const HONG_KONG_OR_MACAU: readonly string[] = ['HK', 'MO'];

const all: DocumentRule = () => true;
const only =
  (...types: CredentialsType[]): DocumentRule =>
  (document) =>
    isCredentialsType(document, ...types);
const allBut =
  (...types: CredentialsType[]): DocumentRule =>
  (document) =>
    !isCredentialsType(document, ...types);

/** Who travels on which document. The rows of the default style end in `Df`; the others hold for every other style. */
export const travelDocuments = {
  flight: all,
  flightDf: allBut(HmPass, TwPass, TaiwanEp, ResidencePermit),
  train: all,
  trainDf: allBut(HmPass, TwPass, TaiwanEp),
  hotel: all,
  hotelAbroad: only(Passport, HmPass, TwPass),
  /** While its destination is unknown. */
  flightAbroad: all,
  journeyAbroad:
    ({ toHongKongOrMacau, toTaiwan, touchesMainland }: Regions): DocumentRule =>
    (document, home = '') => {
      const comesFrom = (...countries: string[]) =>
        [document.Country ?? '', home].some((country) => countries.includes(country));
      return isCredentialsType(
        document,
        Passport,
        ...(toHongKongOrMacau ? [HmPass] : []),
        ...(toTaiwan ? [TwPass] : []),
        ...(touchesMainland && comesFrom(...HONG_KONG_OR_MACAU) ? [HvPass] : []),
        ...(touchesMainland && comesFrom('TW') ? [Taiwan] : []),
      );
    },
};

/** The documents that take one across the border. */
export const isPassportHmTwPass = (Type?: CredentialsEntity['Type']) => travelDocuments.hotelAbroad({ Type });

export const firstPassport = (documents: readonly CredentialsEntity[]) =>
  documents.find(({ Type }) => isPassportHmTwPass(Type));

interface Holder {
  /** The document that he came with. It always stays, since no account may hold it. */
  own?: CredentialsEntity;
  /** Those of the account that he travels under, which may be a colleague's. */
  ofAccount: readonly CredentialsEntity[];
  home?: string;
}

/** The documents on offer for a passenger, his own first. */
export function documentsOnOffer({ own, ofAccount, home }: Holder, serves: DocumentRule): CredentialsEntity[] {
  const isOwn = (one: CredentialsEntity) => !!own?.Number && isSameCredential(one, own);
  const others = ofAccount.filter((one) => !isOwn(one) && serves(one, home));
  return own?.Number ? [ofAccount.find(isOwn) ?? own, ...others] : others;
}

/** The entry's document, which the server takes only with an account. */
export function credentialOf({ credential, passenger }: PassengerBookInfo): CredentialsEntity {
  return { ...credential, Account: credential?.Account ?? { Id: passenger?.AccountId } };
}
