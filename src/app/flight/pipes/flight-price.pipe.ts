import { Pipe, PipeTransform } from '@angular/core';

/** A price with a fixed number of decimals, none by default; any other value is returned unchanged. */
@Pipe({ name: 'flightprice' })
export class FlightPricePipe implements PipeTransform {
  transform<Value>(value: Value, decimals?: number | string): Value | string {
    const price = Number(value);
    return price ? price.toFixed(Number(decimals) || 0) : value;
  }
}
