import { Pipe, PipeTransform } from '@angular/core';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { LanguageHelper } from '@app/core/language/language-helper';

/** A share of the full fare as "8.5折" or "全价"; any other value is returned unchanged. */
@Pipe({ name: 'discount' })
export class DiscountPipe implements PipeTransform {
  transform<Value>(value: Value): Value | string {
    const share = Number(value);
    if (Number.isNaN(share)) return value;
    if (share <= 0 || share >= 1) return LanguageHelper.getFullPriceTip();
    return `${Math.round(AppHelper.multiply(share, 100)) / 10}${LanguageHelper.getDiscountTip()}`;
  }
}
