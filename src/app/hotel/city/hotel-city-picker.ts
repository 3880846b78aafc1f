import { CityPickerOverlay } from '@app/shared/city-picker/city-picker-overlay';
import { CityCatalogue, CityPick } from '@app/shared/city-picker/city-picker.models';
import { HotelCityEntity } from '../hotel.models';
import { hotelCityCatalogue } from './hotel-city-catalogue';

/** The city picker over the hotel cities. */
export class HotelCityPicker extends CityPickerOverlay<HotelCityEntity> {
  private built?: CityCatalogue<HotelCityEntity>;

  openPage(cities: readonly HotelCityEntity[], isDomestic: boolean): Promise<CityPick<HotelCityEntity> | null> {
    // One failed load must not leave it empty for good.
    if (!this.built?.groups.length) this.built = hotelCityCatalogue(cities);
    return this.open(this.built, isDomestic);
  }
}
