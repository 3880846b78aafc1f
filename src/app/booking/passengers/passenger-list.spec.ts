import { TestBed } from '@angular/core/testing';
import { PassengerList } from './passenger-list';

const list = () => TestBed.runInInjectionContext(() => new PassengerList());

it.each([
  ['the account that the document names', false, { Id: '8' }, '8'],
  ['the traveller’s own account if the document names none', false, undefined, '7'],
  ['the account under which an outsider travels', true, { Id: '8' }, '7'],
])('a ticket is issued to %s', (_, isNotWhitelist, Account, id) => {
  const passengers = list();
  passengers.addUnderAccount({ passenger: { Account: { Id: '7' } }, credential: { Account }, isNotWhitelist });
  expect(passengers.get()[0].credential?.Account?.Id).toBe(id);
});

it('removing a traveller or his offer keeps the offers of the others', () => {
  const passengers = list();
  for (const bookInfo of ['first', 'second']) passengers.add({ bookInfo });
  const choices = () => passengers.get().map(({ bookInfo }) => bookInfo);
  passengers.drop(passengers.get()[0]);
  expect(choices()).toEqual([undefined, 'second']);
  passengers.drop(passengers.get()[0], true);
  expect(choices()).toEqual(['second']);
});
