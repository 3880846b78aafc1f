import { TestBed } from '@angular/core/testing';
import { initialAnswer } from '@testing/booking';
import { FakeMethod, fakeApi, networkFailure } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { travelDocuments } from '../passengers/documents';
import { PassengerBookInfo } from '../passengers/passenger-list';
import { BookingBlock, BookingProduct } from './form.models';
import { BookingFormRequests } from './form-requests';
import { withBookingDefaults } from './initial-answer';
import { defaultStyle } from './styles';

const ferry: BookingProduct<PassengerBookInfo, BookingBlock> = {
  travelType: 'Train',
  approvalTypeOf: () => undefined,
  payTypeOf: () => undefined,
  verdictOf: () => undefined,
  blockOf: (usual) => usual,
};

it.each<[string, FakeMethod, boolean]>([
  ['has none', () => [], false],
  ['has some', () => [{ Text: 'C-2-华东-交付', Value: 'C-2' }], true],
  ['cannot be asked', networkFailure, true],
])('a form asks for the cost centre unless the company %s', async (_, costCenters, isShown) => {
  logInAs();
  fakeApi({ 'TmcApiBookUrl-Home-GetCostCenter': costCenters, 'TmcApiBookUrl-Home-GetOrganizations': () => [] });
  const answer = Promise.resolve(withBookingDefaults(initialAnswer(), 'ferry'));
  const style = { ...defaultStyle, documents: travelDocuments.train };
  const form = await TestBed.inject(BookingFormRequests).loadForm({ entries: [], answer, style }, ferry);
  await expect.poll(() => [form.isShowCostCenter, form.isShowOrganizations]).toEqual([isShown, false]);
});
