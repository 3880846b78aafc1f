import { BookingBlock } from '../form/form.models';
import { isOrderOf, travellerOf } from './own-order';

it.each([
  ['by his document number', { CredentialsNumber: 'E1' }, true],
  ['by the name on his document', { Name: 'LIN/ZHIYUAN' }, true],
  ['by his name at the company', { Name: '林知远', CredentialsNumber: '' }, true],
  ['but not by a missing name', { CredentialsNumber: 'E2' }, false],
  ['but not if it is the order of another traveller', { Name: '周明漪', CredentialsNumber: 'E2' }, false],
])('a traveller is found in an order %s', (_, passenger, isFound) => {
  const block = { vmCredential: { Name: 'LIN/ZHIYUAN', Number: 'E1' }, modal: { passenger: { Name: '林知远' } } };
  const OrderPassengers = [{ Name: '沈怀川', CredentialsNumber: 'E9' }, passenger];
  const travellers = [travellerOf(block as BookingBlock)];
  expect(isOrderOf({ trips: [], travellers }, { Id: '7', OrderPassengers })).toBe(isFound);
});
