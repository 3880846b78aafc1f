import { TestBed } from '@angular/core/testing';
import { fakeApi } from '@testing/fake-api';
import { TravelService } from './travel.service';

const trip = (start: number, end: number) => ({ StartDate: `2026-05-${start}T18:00:00`, EndDate: `2026-05-${end}` });

describe('TravelService', () => {
  it.each([
    ['no trips', [], 0],
    ['a day trip', [trip(1, 1)], 1],
    ['two day trips', [trip(1, 1), trip(5, 5)], 2],
    ['trips that share a day', [trip(1, 3), trip(3, 6)], 6],
    ['trips inside others, in any order', [trip(3, 4), trip(2, 10), trip(1, 5)], 10],
  ])('counts the days of %s', (_, trips, days) => {
    expect(TestBed.inject(TravelService).calcTotalTrvavelDays(trips)).toBe(days);
  });

  it('sends a submission or a revocation only once while its request is running', async () => {
    const api = fakeApi({ 'TmcApiTravelUrl-Home-Submit': () => true, 'TmcApiTravelUrl-Home-Cancel': () => true });
    const service = TestBed.inject(TravelService);
    const submit = () => service.travelSubmit({ TravelForm: { Id: '7' } });
    await Promise.allSettled([submit(), submit(), service.travelCancel('7'), service.travelCancel('7')]);
    expect(api.calls.filter(({ method }) => method.startsWith('TmcApiTravelUrl'))).toHaveLength(2);
  });

  it('cleans up the trips that it saves, but does not change those of the form', async () => {
    const api = fakeApi({ 'TmcApiTravelUrl-Home-Save': () => true });
    const Trips = ['Flight,InternationalHotel', 'Flight,Train', ''].map((TravelTool) => ({
      ...trip(1, 2),
      TravelTool,
      CheckInCityName: '上海',
      ToCities: [{ Name: '上海' }],
    }));
    const before = structuredClone(Trips);
    await TestBed.inject(TravelService).getTravelSave({ TravelForm: { Trips } });

    expect(api.sent('TmcApiTravelUrl-Home-Save')).toMatchObject([
      { TravelForm: { Trips: ['上海', '', '上海'].map((CheckInCityName) => ({ CheckInCityName, ToCities: [] })) } },
    ]);
    expect(Trips).toEqual(before);
  });
});
