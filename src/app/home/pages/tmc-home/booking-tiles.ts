import airplane from '@icons/airplane.svg';
import bed from '@icons/bed.svg';
import carSport from '@icons/car-sport.svg';
import ribbon from '@icons/ribbon.svg';
import train from '@icons/train.svg';

/** The user needs one of the rights to open a tile. */
export const BOOKING_TILES = {
  flight: { icon: airplane, rights: ['flight', 'international-flight'], path: 'search-flight' },
  hotel: { icon: bed, rights: ['hotel', 'international-hotel'], path: 'search-hotel' },
  train: { icon: train, rights: ['train'], path: 'search-train' },
  rentalCar: { icon: carSport, rights: ['rentalCar'], path: 'rental-car' },
  flightGp: { icon: ribbon, rights: ['flightGp'], path: 'search-flight-gp' },
} as const;

export type TileKind = keyof typeof BOOKING_TILES;
