import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { CredentialsType } from '@app/tmc/models/credential.models';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { InternationalHotelService } from '../../international-hotel.service';
import {
  InternationalHotelBookinfosEnPage,
  InternationalHotelBookinfosPage,
} from './international-hotel-bookinfos.page';

const { IdCard, Passport } = CredentialsType;

it.each([
  ['passports', '/international-hotel-book', InternationalHotelBookinfosPage, [Passport, Passport]],
  ['one passport', '/member-credential-management', InternationalHotelBookinfosPage, [Passport, IdCard]],
  ['one passport, in English,', '/international-hotel-book', InternationalHotelBookinfosEnPage, [Passport, IdCard]],
])('the review of the rooms of two guests with %s opens %s', async (_, address, Page, types) => {
  logInAs();
  fakeDialogs();
  const service = TestBed.inject(InternationalHotelService);
  vi.spyOn(service, 'checkCredentialValidate').mockResolvedValue();
  types.forEach((Type) => service.addBookInfo({ credential: { Type } }));
  await TestBed.runInInjectionContext(() => new Page()).nextStep();
  expect(TestBed.inject(Router).url).toContain(address);
});
