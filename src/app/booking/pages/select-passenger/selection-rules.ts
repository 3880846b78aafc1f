import { isSameId } from '@app/core/models/same-id';
import { FlightHotelTrainType } from '@app/shared/product-type';
import { credentialsTypeName } from '@app/tmc/credential.pipe';
import { expiredLast } from '@app/tmc/expired-documents';
import { documentNumber, maskNumber } from '@app/tmc/member/credential-rules';
import { CredentialsEntity, CredentialsType, fullName, isCredentialsType } from '@app/tmc/models/credential.models';
import { StaffEntity } from '@app/tmc/models/staff.models';
import { DocumentRule, documentsOnOffer, travelDocuments } from '../../passengers/documents';
import { PassengerBookInfo } from '../../passengers/passenger-list';
import { selectionMessages as messages } from './select-passenger.texts';

const { IdCard, Passport, HmPass } = CredentialsType;
const { Flight, Hotel, Train, HotelInternational, InternationalFlight } = FlightHotelTrainType;

/** The part of an entry that all products share. */
export type Traveller = Pick<PassengerBookInfo, 'id' | 'passenger' | 'credential' | 'isNotWhitelist'>;

export interface ProductRules {
  limit: number;
  limitMessage: string;
  /** Which of a staff member's documents are on offer, and which can be typed in. */
  documents: DocumentRule;
  isAbroad?: boolean;
  /** Replaces the usual message if none of the documents can be used. */
  documentNeeded?: string;
  isOnePolicyOnly?: boolean;
  isDuplicateRefused?: boolean;
}

export type SelectionRules = Record<FlightHotelTrainType, ProductRules>;

const seats = (limit: number) => ({ limit, limitMessage: messages.noMorePassengers });
const room = { limit: 1, limitMessage: messages.hasGuest };

export const baseStyleRules: SelectionRules = {
  [Flight]: { ...seats(9), documents: travelDocuments.flight },
  [Hotel]: { ...room, documents: travelDocuments.hotel },
  [Train]: { ...seats(5), documents: travelDocuments.train },
  [HotelInternational]: {
    ...room,
    documents: travelDocuments.hotelAbroad,
    documentNeeded: messages.passportNeeded,
    isAbroad: true,
  },
  [InternationalFlight]: {
    ...seats(9),
    documents: travelDocuments.flightAbroad,
    isAbroad: true,
    isOnePolicyOnly: true,
  },
};

export const defaultStyleRules: SelectionRules = {
  ...baseStyleRules,
  [Flight]: { ...baseStyleRules[Flight], documents: travelDocuments.flightDf, isDuplicateRefused: true },
  [Train]: { ...baseStyleRules[Train], documents: travelDocuments.trainDf, isDuplicateRefused: true },
  [InternationalFlight]: { ...baseStyleRules[InternationalFlight], isDuplicateRefused: true },
};

/** Used both as labels and as stored values. */
export const credentialsRemarks = ['客户', '供应商', '员工', '其它旅客类别'];

export function staffDocuments(ofAccount: CredentialsEntity[], rules: ProductRules, home?: string) {
  const offered = documentsOnOffer({ ofAccount, home }, rules.documents);
  const rank = (one: CredentialsEntity) => (isCredentialsType(one, Passport, HmPass) ? 0 : 1);
  return (rules.isAbroad ? offered.sort((one, other) => rank(one) - rank(other)) : offered).sort(expiredLast);
}

export function newCredential({ isNotWhiteList }: StaffEntity, rules: ProductRules): CredentialsEntity {
  const china = { Code: 'CN', Name: '中国' };
  return {
    Id: '0',
    isNotWhiteList,
    variables: isNotWhiteList ? 'notwhitelist' : 'OtherCredential',
    CredentialsRemark: credentialsRemarks[0],
    Type: rules.isAbroad ? Passport : IdCard,
    Gender: 'M',
    Country: china.Code,
    IssueCountry: china.Code,
    showCountry: china,
    showIssueCountry: china,
  };
}

/** Adds the fields that the server sets for stored documents. */
export function completedCredential(typed: CredentialsEntity): CredentialsEntity {
  return {
    ...structuredClone(typed),
    Name: fullName(typed),
    TypeName: typed.TypeName || credentialsTypeName(typed.Type),
  };
}

export function entryFor(row: StaffEntity, credential: CredentialsEntity): Traveller {
  const isNotWhiteList = !!row.isNotWhiteList || !row.Policy;
  return {
    passenger: { ...row, isNotWhiteList },
    credential: { ...credential, HideNumber: credential.HideNumber || maskNumber(credential.Number ?? '') },
    isNotWhitelist: isNotWhiteList,
  };
}

export function hasOtherPolicy(row: StaffEntity, entries: Traveller[]): boolean {
  const policy = entries.at(0)?.passenger?.Policy;
  return !!policy && !isSameId(policy.Id, row.Policy?.Id);
}

export function isListed({ Number: number, Type }: CredentialsEntity, entries: Traveller[]): boolean {
  return entries.some(
    ({ credential }) => !!credential && credential.Number === number && isCredentialsType(credential, Number(Type)),
  );
}

/** Both numbers are tidied before the comparison, because the form tidies a typed number only when it is confirmed. */
export function isOutsiderNumberTaken({ Number: typed }: CredentialsEntity, entries: Traveller[]): boolean {
  const number = documentNumber(typed);
  return (
    !!number && entries.some((entry) => entry.isNotWhitelist && documentNumber(entry.credential?.Number) === number)
  );
}
