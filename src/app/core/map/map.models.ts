/** In the map provider's coordinates (BD-09), unless said otherwise. */
export interface MapPoint {
  lat: number;
  lng: number;
}

export interface AddressComponents {
  province: string;
  city: string;
  district: string;
  street: string;
  streetNumber: string;
}

export interface PositionAddress {
  province?: string;
  city?: string;
  district?: string;
  street?: string;
  street_number?: string;
}

export interface Position extends MapPoint {
  cityName?: string;
  province?: string;
  address?: PositionAddress;
}

export interface PositionResult<Shape = Position> {
  position: Shape;
}
