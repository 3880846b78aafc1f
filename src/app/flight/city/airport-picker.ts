import { LanguageHelper } from '@app/core/language/language-helper';
import { CityPickerOverlay } from '@app/shared/city-picker/city-picker-overlay';
import { CityCatalogue } from '@app/shared/city-picker/city-picker.models';
import { TrafficlineEntity } from '@app/tmc/models/place.models';
import { airportCatalogue } from './airport-catalogue';
import { FlightCityOptions, FlightCityPick } from './flight-city.models';

/** The city picker for lists of airports. Its rows are rebuilt only if the lists or the display options change. */
export class AirportPicker extends CityPickerOverlay<TrafficlineEntity> {
  private built?: { from: unknown[]; catalogue: CityCatalogue<TrafficlineEntity> };

  openPage(options: FlightCityOptions): Promise<FlightCityPick | null> {
    const { domesticAirports, internationalAirports, isDomestic = true, ...looks } = options;
    const from = [
      domesticAirports,
      internationalAirports,
      LanguageHelper.isEn,
      JSON.stringify({ ...looks, isFrom: true }),
    ];
    if (!this.built?.from.every((value, index) => value === from[index])) this.built = undefined;
    this.built ??= { from, catalogue: airportCatalogue(options) };
    return this.open(this.built.catalogue, isDomestic);
  }
}
