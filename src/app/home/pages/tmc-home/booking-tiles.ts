import { airplane, bed, carSport, ribbon, train } from 'ionicons/icons';

/** Any one of its rights opens a tile. */
export const BOOKING_TILES = {
  flight: { icon: airplane, rights: ['flight', 'international-flight'], path: 'search-flight' },
  hotel: { icon: bed, rights: ['hotel', 'international-hotel'], path: 'search-hotel' },
  train: { icon: train, rights: ['train'], path: 'search-train' },
  rentalCar: { icon: carSport, rights: ['rentalCar'], path: 'rental-car' },
  flightGp: { icon: ribbon, rights: ['flightGp'], path: 'search-flight-gp' },
} as const;

export type TileKind = keyof typeof BOOKING_TILES;
