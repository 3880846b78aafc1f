import { TestBed } from '@angular/core/testing';
import { IdentityService } from '@app/core/identity/identity.service';
import { StorageService } from '@app/core/storage/storage.service';
import { fakeApi, later, refusal } from '@testing/fake-api';
import { fakeShell, logInAs } from '@testing/fakes';
import { settle } from '@testing/render';
import { HotelCities } from './hotel-cities';

const METHOD = 'ApiHomeUrl-Resource-DomesticHotelCity';
const STORE = 'LocalHotelCityCache';
const stored = [{ Code: '1101', Name: '旧名' }, { Code: '3101' }];

async function start(answer: () => unknown) {
  fakeShell();
  logInAs();
  const storage = TestBed.inject(StorageService);
  await storage.set(STORE, { LastUpdateTime: 100, HotelCities: stored });
  return { api: fakeApi({ [METHOD]: answer }), cities: TestBed.inject(HotelCities), storage };
}

describe('HotelCities in the native shell', () => {
  it('returns the cities saved on the device, and loads the changes once per app start', async () => {
    const changes = later();
    const { api, cities, storage } = await start(() => changes.promise);
    expect(await Promise.all([cities.getHotelCityAsync(), cities.getHotelCityAsync()])).toEqual([stored, stored]);

    changes.resolve({
      Trafficlines: [
        { Code: 1101, Name: '北京' },
        { Code: '1331', Name: '雄安' },
      ],
    });
    const renewed = [{ Code: '3101' }, { Code: 1101, Name: '北京' }, { Code: '1331', FirstLetter: 'X' }];
    await expect.poll(() => storage.get(STORE)).toMatchObject({ HotelCities: renewed });
    expect(await cities.getHotelCityAsync()).toMatchObject(renewed);
    expect(api.sent(METHOD)).toEqual([{ LastUpdateTime: 100 }]);
  });

  it('keeps the list and the login when the request for changes is refused', async () => {
    const { api, cities } = await start(() => refusal('登录已失效', 'NOLOGIN'));
    await cities.getHotelCityAsync();
    await expect.poll(() => api.sent(METHOD)).toHaveLength(1);
    await settle();
    expect(await cities.getHotelCityAsync()).toEqual(stored);
    expect(TestBed.inject(IdentityService).getIdentity()?.Ticket).toBeTruthy();
  });
});
