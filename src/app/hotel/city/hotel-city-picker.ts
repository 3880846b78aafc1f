import { CityPickerOverlay } from '@app/shared/city-picker/city-picker-overlay';
import { CityCatalogue, CityPick } from '@app/shared/city-picker/city-picker.models';
import { HotelCityEntity } from '../hotel.models';
import { hotelCityCatalogue } from './hotel-city-catalogue';

/** The city picker over the hotel cities. */
export class HotelCityPicker extends CityPickerOverlay<HotelCityEntity> {
  private cities?: readonly HotelCityEntity[];
  private built?: CityCatalogue<HotelCityEntity>;

  openPage(cities: readonly HotelCityEntity[], isDomestic: boolean): Promise<CityPick<HotelCityEntity> | null> {
    // The list changes after a failed load, and when the stored list has been updated.
    if (!this.built || cities !== this.cities) this.built = hotelCityCatalogue(cities);
    this.cities = cities;
    return this.open(this.built, isDomestic);
  }
}
