import { Directive } from '@angular/core';
import { AirportBasePage, City } from '@app/tmc/airport-page/airport-page.base';
import { FlightFacade } from '../flight-facade';
import { isDeprecated, matchingCities } from './city-matching';

/** Picks one end of a product's flight search among the domestic cities and airports. */
@Directive()
export abstract class SelectFlightCityBasePage extends AirportBasePage {
  // The city page of flight status shares this history.
  protected readonly historyKey = 'historyDomesticAirports';
  protected readonly matching = matchingCities;
  protected abstract readonly flightService: FlightFacade;

  protected askLists(isForced: boolean): Promise<City[]>[] {
    return [this.flightService.getDomesticAirports(isForced)];
  }

  protected override offered(cities: City[]): City[] {
    return cities.filter((city) => !isDeprecated(city));
  }

  protected notesOf({ Pinyin, Code }: City) {
    return [Pinyin, Code];
  }

  protected take(city: City, isFrom: boolean): void {
    this.flightService.onCitySelected(city, isFrom);
  }
}
