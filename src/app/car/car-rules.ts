import { withQuery } from '@app/core/routing/paths';

const VERIFICATION_TIME = 48 * 3_600_000;

/** The time when each number was last verified by a code. Expired numbers are kept, so that the user can pick them again. */
export type VerifiedMobiles = Record<string, number>;

export interface LatLng {
  lat: number;
  lng: number;
}

export const isVerified = (mobiles: VerifiedMobiles, mobile: string, now = Date.now()) =>
  now - mobiles[mobile] < VERIFICATION_TIME;

/** If one key is no mobile number, all stored data is ignored. */
export const validMobiles = (stored?: VerifiedMobiles): VerifiedMobiles =>
  stored && Object.keys(stored).every((mobile) => /\d{11}/.test(mobile)) ? stored : {};

/** Adds the start of the ride to the ride-hailing app's address, unless the server has done so. */
export function handOffAddress(address: string, position?: LatLng): string {
  if (!position || address.includes('lat_from')) return address;
  return withQuery(address, `lat_from=${position.lat}&lng_from=${position.lng}`);
}
