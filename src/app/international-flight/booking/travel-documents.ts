import {
  CredentialsEntity,
  CredentialsType,
  isCredentialsType,
  isSameCredential,
} from '@app/tmc/models/credential.models';
import { ChosenLeg } from './journey-booking.models';
import { documentAdvice } from './journey-booking.texts';

const { IdCard, Passport, HmPass, TwPass } = CredentialsType;
const ALL_TYPES = Object.values(CredentialsType).filter((type) => typeof type === 'number');
const HONG_KONG_OR_MACAU = ['HK', 'MO'];

/** The borders that a journey crosses. */
export interface Regions {
  toHongKongOrMacau: boolean;
  toTaiwan: boolean;
  touchesMainland: boolean;
}

export function regionsOf(legs: readonly Pick<ChosenLeg, 'route'>[]): Regions {
  const routes = legs.map(({ route }) => route);
  return {
    toHongKongOrMacau: routes.some(({ ToCountry = '' }) => HONG_KONG_OR_MACAU.includes(ToCountry)),
    toTaiwan: routes.some(({ ToCountry }) => ToCountry === 'TW'),
    touchesMainland: routes.some(({ FromCountry, ToCountry }) => FromCountry === 'CN' || ToCountry === 'CN'),
  };
}

export const typesOfNoUse = ({ toTaiwan }: Regions) => (toTaiwan ? [IdCard] : [IdCard, TwPass]);

export function allButPassportAndPass({ toHongKongOrMacau, toTaiwan }: Regions): CredentialsType[] {
  const pass = toHongKongOrMacau ? HmPass : toTaiwan && TwPass;
  return ALL_TYPES.filter((type) => type !== Passport && type !== pass);
}

export const isOnOffer = (document: CredentialsEntity, hiddenTypes: readonly CredentialsType[]) =>
  !isCredentialsType(document, ...hiddenTypes);

/** The account's documents and the passenger's `own`, as far as they serve on the journey. */
export function filterCredentials(
  own: CredentialsEntity | undefined,
  ofAccount: readonly CredentialsEntity[],
  hiddenTypes: readonly CredentialsType[],
): CredentialsEntity[] {
  const isListed = !own?.Number || ofAccount.some((one) => isSameCredential(one, own));
  return (isListed ? ofAccount : [...ofAccount, own]).filter((one) => isOnOffer(one, hiddenTypes));
}

const holderOf = ({ Name, Surname = '', Givenname = '' }: CredentialsEntity) =>
  (Name || Surname + Givenname).replace(/[\s/]/g, '').toUpperCase();

/** A frequent passenger travels under a colleague's account, whose documents are not his. */
export function startingDocument(
  own: CredentialsEntity | undefined,
  offered: readonly CredentialsEntity[],
): CredentialsEntity | undefined {
  if (!own || !(own.Number || holderOf(own))) return offered.at(0) ?? own;
  return (
    offered.find((one) => isSameCredential(one, own)) ??
    offered.find((one) => holderOf(own) && holderOf(one) === holderOf(own)) ??
    own
  );
}

export function tipForPass(document: CredentialsEntity, homeCountry: string | undefined, regions: Regions) {
  const { toHongKongOrMacau, toTaiwan, touchesMainland } = regions;
  const country = document.Country || homeCountry || '';
  if (!document.Number) return '';
  if (!isCredentialsType(document, Passport) && !toHongKongOrMacau && !toTaiwan) return documentAdvice.passportOnly;
  if (country === 'CN') {
    const tips = [toTaiwan && documentAdvice.toTaiwan, toHongKongOrMacau && documentAdvice.toHongKongOrMacau];
    return tips.filter(Boolean).join(' // ');
  }
  if (!touchesMainland) return '';
  if (HONG_KONG_OR_MACAU.includes(country)) return documentAdvice.ofHongKongOrMacau;
  return country === 'TW' ? documentAdvice.ofTaiwan : '';
}
