import { GeolocationPlugin } from '@app/core/shell';
import { fakeShell, fakeUserAgent } from '@testing/fakes';
import { positionFrom } from './position';

describe('positionFrom', () => {
  it('takes a position for which an iPhone first had to ask the user', async () => {
    vi.useFakeTimers();
    fakeUserAgent('iPhone');
    fakeShell();
    const plugin: GeolocationPlugin = {
      getCurrentPosition: (done, failed, options) => {
        if (options?.timeout) setTimeout(failed ?? done, options.timeout);
        setTimeout(() => done({ coords: { latitude: 31.2, longitude: 121.5 } } as GeolocationPosition), 5000);
      },
    };
    const position = positionFrom(plugin);
    await vi.advanceTimersByTimeAsync(5000);
    expect(await position).toEqual({ lat: 31.2, lng: 121.5 });
  });
});
