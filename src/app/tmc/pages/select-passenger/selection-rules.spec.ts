import { FlightHotelTrainType } from '@app/shared/product-type';
import { CredentialsType } from '../../models/credential.models';
import { baseStyleRules, defaultStyleRules, offeredCredentials } from './selection-rules';

const { Flight, Hotel, Train, HotelInternational, InternationalFlight } = FlightHotelTrainType;

describe('offeredCredentials', () => {
  const asSent = [10, 9, 8, 7, 6, 5, 4, 3, 2, 1];
  const documents = asSent.map((type) => ({ Type: String(type) as unknown as CredentialsType }));

  it.each([
    ['a flight', defaultStyleRules[Flight], [10, 8, 6, 5, 2, 1]],
    ['a hotel', defaultStyleRules[Hotel], asSent],
    ['a train', defaultStyleRules[Train], [10, 9, 8, 6, 5, 2, 1]],
    ['a hotel abroad', defaultStyleRules[HotelInternational], [3, 2, 10, 9, 8, 7, 6, 5, 4]],
    ['a flight abroad', defaultStyleRules[InternationalFlight], [3, 2, 7, 6, 5, 4]],
    ['a flight in the base style', baseStyleRules[Flight], asSent],
    ['a flight abroad in the base style', baseStyleRules[InternationalFlight], [3, 2, 10, 9, 8, 7, 6, 5, 4]],
  ])('filters and orders for %s, also when types come as text', (_, rules, types) => {
    expect(offeredCredentials(documents, rules).map(({ Type }) => Number(Type))).toEqual(types);
  });
});
