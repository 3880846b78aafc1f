import { fakeShell, fakeUserAgent } from '@testing/fakes';
import { shellPosition } from './position';

describe('the position for a ride', () => {
  it('uses the approximate position if the user does not allow the exact one on Android', async () => {
    fakeUserAgent('Android');
    const requestPermissions = vi.fn();
    fakeShell({
      permissions: {
        checkPermission: (name, done) => done({ hasPermission: name.endsWith('COARSE_LOCATION') }),
        requestPermissions,
      },
      geolocation: {
        getCurrentPosition: (done, failed, options) =>
          options?.enableHighAccuracy
            ? failed?.({ code: 1 } as GeolocationPositionError)
            : done({ coords: { latitude: 31.2, longitude: 121.5 } } as GeolocationPosition),
      },
    });
    expect(await shellPosition()).toEqual({ lat: 31.2, lng: 121.5 });
    expect(requestPermissions).not.toHaveBeenCalled();
  });
});
