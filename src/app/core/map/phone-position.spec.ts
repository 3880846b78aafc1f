import { fakeShell, fakeUserAgent } from '@testing/fakes';
import { GeolocationPlugin } from '../shell';
import { positionFrom } from './phone-position';

describe('positionFrom', () => {
  it('gives all callers the position, even if an iPhone asks the user for permission first', async () => {
    vi.useFakeTimers();
    fakeUserAgent('iPhone');
    fakeShell();
    let isLooking = false;
    const plugin: GeolocationPlugin = {
      getCurrentPosition: (done, failed, options) => {
        const refuse = () => failed?.({ code: 2 } as GeolocationPositionError);
        if (isLooking) return refuse();
        isLooking = true;
        if (options?.timeout) setTimeout(refuse, options.timeout);
        setTimeout(() => done({ coords: { latitude: 31.2, longitude: 121.5 } } as GeolocationPosition), 5000);
      },
    };
    const positions = [positionFrom(plugin, { timeout: 3000 }), positionFrom(plugin, { timeout: 3000 })];
    await vi.advanceTimersByTimeAsync(5000);
    expect(await Promise.all(positions)).toEqual(Array(2).fill({ lat: 31.2, lng: 121.5 }));
  });
});
