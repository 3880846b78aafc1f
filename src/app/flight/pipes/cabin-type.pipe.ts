import { Pipe, PipeTransform } from '@angular/core';
import { LanguageHelper } from '@app/core/language/language-helper';
import { FlightCabinType } from '../models/flight.models';

const CABIN_NAMES: [chinese: string, english: string, ...aliases: unknown[]][] = [
  ['经济舱', 'Economy class', FlightCabinType.Y, 'Y'],
  ['公务舱', 'Business class', FlightCabinType.C, 'C'],
  ['商务舱', 'Business class', '商务'],
  ['头等舱', 'First class', FlightCabinType.F, 'F'],
  ['高端经济舱', 'High-end economy', FlightCabinType.SeniorY, 'SeniorY'],
  ['超级经济舱', 'Super Economy'],
  ['折扣公务舱', 'Discount business', FlightCabinType.DiscountC, 'DiscountC'],
  ['折扣头等舱', 'Discount first', FlightCabinType.DiscountF, 'DiscountF'],
  ['超级头等舱', 'Super first', FlightCabinType.SuperF, 'SuperF'],
  ['豪华公务舱', 'Business Premier', FlightCabinType.BusinessPremier, 'BusinessPremier'],
];

/** The name of a cabin class in the user's language, from its code or its Chinese name. */
export function cabinTypeName<Value>(value: Value): Value | string {
  const names = CABIN_NAMES.find(([chinese, , ...aliases]) => value === chinese || aliases.includes(value));
  return names?.[LanguageHelper.isEn ? 1 : 0] ?? value;
}

/** `cabinTypeName` for templates. */
@Pipe({ name: 'cabintype' })
export class CabinTypePipe implements PipeTransform {
  transform<Value>(value: Value): Value | string {
    return cabinTypeName(value);
  }
}
