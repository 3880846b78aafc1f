import { withTimeout } from '@app/core/async/timers';
import { askForPosition } from '@app/core/map/location-permission';
import { phoneGeolocation, positionFrom } from '@app/core/map/phone-position';
import { LatLng } from '../../car-rules';

const PATIENCE = 3000;

/** The position from the browser; undefined if it is unknown. */
export const browserPosition = () => positionFrom(navigator.geolocation, { timeout: PATIENCE });

/** The position from the shell. Android may first ask for the permission. After that, it takes at most `PATIENCE`. */
export async function shellPosition(): Promise<LatLng | undefined> {
  await askForPosition();
  const position = positionFrom(await phoneGeolocation(), { timeout: PATIENCE });
  return withTimeout(position, PATIENCE, () => undefined);
}
