import { AppHelper } from '../app-helper/app-helper';
import { SharedRequest } from '../async/shared-request';
import { GeolocationPlugin, fromCallbacks, shellPlugin } from '../shell';
import { isOnlyRoughAllowed } from './location-permission';
import { MapPoint } from './map.models';

const ask = (source: GeolocationPlugin, options: PositionOptions) =>
  fromCallbacks<GeolocationPosition>((done, failed) => source.getCurrentPosition(done, failed, options));

/** While an iPhone's plugin looks for the position, it refuses all other requests. So all callers share one. */
const askPlugin = new SharedRequest((_: void, source: GeolocationPlugin, options: PositionOptions) =>
  ask(source, options),
);

export const phoneGeolocation = async (): Promise<GeolocationPlugin | undefined> =>
  (await shellPlugin('geolocation')) ?? navigator.geolocation;

/** The phone's own position, in WGS-84. Undefined if it can't be found. */
export async function positionFrom(
  source: GeolocationPlugin | undefined,
  { timeout, maximumAge }: PositionOptions,
): Promise<MapPoint | undefined> {
  if (!source) return undefined;
  const options = { enableHighAccuracy: !(await isOnlyRoughAllowed()), maximumAge };
  // In browsers, the timeout does not run while the user is asked for the permission. In an iPhone's plugin it does.
  const fix =
    AppHelper.isApp() && AppHelper.isIos()
      ? askPlugin.get(undefined, source, options)
      : ask(source, { ...options, timeout });
  return fix.then(({ coords }) => ({ lat: coords.latitude, lng: coords.longitude })).catch(() => undefined);
}
