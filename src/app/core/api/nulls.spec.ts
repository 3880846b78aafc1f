import { TestBed } from '@angular/core/testing';
import { fakeApi } from '@testing/fake-api';
import { variablesOf } from '../models/base.models';
import { copyOf } from './nulls';
import { injectRequests } from './requests';

const FLIGHT = { Tax: 0, Meal: '', IsStop: false, Cabins: null, Routes: [null, { Id: '1', Rules: null }, null] };

async function receive() {
  const api = fakeApi({ Search: () => FLIGHT, Book: () => true });
  const requests = TestBed.runInInjectionContext(injectRequests);
  return { api, requests, flight: await requests.data<object>('Search') };
}

describe('nulls from the server', () => {
  it('are removed from a response at every depth', async () => {
    const { flight } = await receive();
    expect(structuredClone(flight)).toStrictEqual({ Tax: 0, Meal: '', IsStop: false, Routes: [{ Id: '1' }] });
  });

  it('are removed from the variables of a record', () => {
    expect(Object.keys(variablesOf({ Variables: '{"Baggage":null,"Seat":"1A"}' }))).toEqual(['Seat']);
  });

  it.each<[string, (flight: object) => object, object]>([
    ['unchanged', (flight) => flight, FLIGHT],
    ['as a copy', copyOf, FLIGHT],
    ['with a new field', (flight) => ({ ...flight, ...{ Seat: '1A' } }), { ...FLIGHT, Seat: '1A' }],
    ['with a value instead of a null', (flight) => ({ ...flight, Cabins: [] }), { ...FLIGHT, Cabins: [] }],
    [
      'with undefined instead of a null',
      (flight) => ({ ...flight, Cabins: undefined }),
      { ...FLIGHT, Cabins: undefined },
    ],
  ])('are sent back when a record is sent %s', async (_, change, expected) => {
    const { api, requests, flight } = await receive();
    await requests.data('Book', { flight: change(flight) });
    expect(api.sent('Book')).toEqual([{ flight: expected }]);
  });
});
