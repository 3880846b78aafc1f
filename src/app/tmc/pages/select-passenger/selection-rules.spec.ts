import { FlightHotelTrainType } from '@app/shared/product-type';
import { CredentialsType } from '../../models/credential.models';
import { defaultStyleRules, staffDocuments } from './selection-rules';

const { Hotel, HotelInternational, InternationalFlight } = FlightHotelTrainType;

describe('the documents of a staff member', () => {
  const documents = [7, 4, 3, 2, 1].map((type) => ({ Type: String(type) as unknown as CredentialsType }));

  it.each([
    ['a hotel', Hotel, [7, 4, 3, 2, 1]],
    ['a hotel abroad', HotelInternational, [3, 2, 4]],
    ['a flight abroad', InternationalFlight, [3, 2, 7, 4, 1]],
  ])('for %s lead with those that are needed there', (_, product, types) => {
    expect(staffDocuments(documents, defaultStyleRules[product]).map(({ Type }) => Number(Type))).toEqual(types);
  });
});
