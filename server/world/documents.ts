import { Person, inLatin } from './people';
import { Chance } from './seeded';

export const ID_CARD = 1;
export const PASSPORT = 2;
const RESIDENCE_PERMIT = 9;

/** By type, from 1: the name, and the letters before the digits of a document's number. */
const kinds = [
  ['身份证', ''],
  ['护照', 'E'],
  ['港澳通行证', 'C'],
  ['台湾通行证', 'L'],
  ['台胞证', ''],
  ['回乡证', 'H'],
  ['入台证', '1153'],
  ['其他证件', 'Q'],
  ['港澳台居民身份证', ''],
  ['外国人永久居留身份证', 'CAN1100'],
];

export const DOCUMENT_TYPES = kinds.map((_, index) => index + 1);

export interface Credential {
  Id: string;
  Type: number;
  TypeName: string;
  Number: string;
  HideNumber: string;
  Surname: string;
  Givenname: string;
  Name: string;
  Gender: string;
  Birthday: string;
  ExpirationDate: string;
  Country: string;
  IssueCountry: string;
}

export const documentTypeName = (type: number) => kinds[type - 1]?.[0] ?? '';

export function masked(number: string): string {
  const shown = number.length > 10 ? 4 : 2;
  return number.slice(0, shown).padEnd(number.length - shown, '*') + number.slice(shown).slice(-shown);
}

function idNumber(area: string, { birthday, gender }: Person, chance: Chance): string {
  const serial = chance.between(50, 499) * 2 + (gender === 'M' ? 1 : 0);
  const digits = `${area}${birthday.replaceAll('-', '')}${serial}`;
  return digits + '10X98765432'[[...digits].reduce((sum, digit) => ((sum + Number(digit)) * 2) % 11, 0)];
}

function documentNumber(type: number, person: Person, chance: Chance): string {
  if (type === ID_CARD)
    return idNumber(chance.pick(['110105', '310104', '440305', '330106', '510107']), person, chance);
  if (type === RESIDENCE_PERMIT) return idNumber('810000', person, chance);
  return kinds[type - 1][1] + chance.between(10_000_000, 99_999_999);
}

export function issueDocument(Id: string, Type: number, person: Person, chance: Chance): Credential {
  const isIdCard = Type === ID_CARD;
  const number = documentNumber(Type, person, chance);
  const [Surname, Givenname] = [person.name[0], person.name.slice(1)].map((part) => (isIdCard ? part : inLatin(part)));
  return {
    Id,
    Type,
    TypeName: documentTypeName(Type),
    Number: number,
    HideNumber: masked(number),
    Surname,
    Givenname,
    Name: isIdCard ? person.name : `${Surname}/${Givenname}`,
    Gender: person.gender,
    Birthday: `${person.birthday}T00:00:00`,
    ExpirationDate: `${chance.between(2034, 2044)}-06-30T00:00:00`,
    Country: 'CN',
    IssueCountry: 'CN',
  };
}
