import { FlightHotelTrainType } from '@app/shared/product-type';
import { CredentialsType } from '@app/tmc/models/credential.models';
import { defaultStyleRules, staffDocuments } from './selection-rules';

const { Hotel, HotelInternational, InternationalFlight } = FlightHotelTrainType;

describe('the documents of a staff member', () => {
  const documents = [7, 4, 3, 2, 1].map((type) => ({ Type: String(type) as unknown as CredentialsType }));
  const expired = { Type: 2, ExpirationDate: '2020-01-01' };

  it.each([
    ['a hotel', Hotel, [7, 4, 3, 2, 1]],
    ['a hotel abroad', HotelInternational, [3, 2, 4]],
    ['a flight abroad', InternationalFlight, [3, 2, 7, 4]],
  ])('for %s are the accepted ones, with the expired one last', (_, product, types) => {
    const listed = staffDocuments([expired, ...documents], defaultStyleRules[product]);
    expect(listed.map(({ Type }) => Number(Type))).toEqual([...types, 2]);
    expect(listed.at(-1)).toBe(expired);
  });
});
