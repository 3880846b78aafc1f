import { Numeric } from '../hotel.models';

const MOST_STARS = 5;

/** 1 for each full star, 0.5 for a half one. */
export function getStars(category?: Numeric, most = MOST_STARS): number[] {
  const stars = Math.min(Math.max(Number(category) || 0, 0), most);
  return Array.from({ length: Math.ceil(stars) }, (_, at) => (at + 1 <= stars ? 1 : 0.5));
}
