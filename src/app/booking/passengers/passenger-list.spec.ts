import { TestBed } from '@angular/core/testing';
import { PassengerList } from './passenger-list';

const list = () => TestBed.runInInjectionContext(() => new PassengerList());

it.each([
  ['the account that his document names', false, { Id: '8' }, '8'],
  ['his own account, if the document names none', false, undefined, '7'],
  ['the account under which a guest from outside travels', true, { Id: '8' }, '7'],
])('a ticket is issued to %s', (_, isNotWhitelist, Account, id) => {
  const passengers = list();
  passengers.addUnderAccount({ passenger: { Account: { Id: '7' } }, credential: { Account }, isNotWhitelist });
  expect(passengers.get()[0].credential?.Account?.Id).toBe(id);
});

it('one traveller gives up his offer or leaves, and the others keep theirs', () => {
  const passengers = list();
  for (const bookInfo of ['first', 'second']) passengers.add({ bookInfo });
  const choices = () => passengers.get().map(({ bookInfo }) => bookInfo);
  passengers.drop(passengers.get()[0]);
  expect(choices()).toEqual([undefined, 'second']);
  passengers.drop(passengers.get()[0], true);
  expect(choices()).toEqual(['second']);
});
