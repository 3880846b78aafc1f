import { TestBed } from '@angular/core/testing';
import { NEVER } from 'rxjs';
import { MemberService } from '@app/tmc/member.service';
import { CredentialsType } from '@app/tmc/models/credential.models';
import { StaffService } from '@app/tmc/staff.service';
import { TmcService } from '@app/tmc/tmc.service';
import { InterHotelGuests } from './inter-hotel-guests';

describe('InterHotelGuests', () => {
  it('gives each colleague his own travel document, and an external guest none of another person', async () => {
    const documents = {
      company: [{ Type: CredentialsType.Passport, Number: 'of another guest' }],
      colleague: [
        { Type: CredentialsType.IdCard, Number: 'card' },
        { Type: CredentialsType.TwPass, Number: 'pass' },
      ],
      second: [{ Type: CredentialsType.Passport, Number: 'passport' }],
    };
    const tmc = {
      getTmc: async () => ({ Account: { Id: 'company' } }),
      getPassengerCredentials: async () => documents,
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: TmcService, useValue: tmc },
        { provide: StaffService, useValue: { isSelfBookType: async () => false } },
        { provide: MemberService, useValue: { getCredentialsChangeSource: () => NEVER } },
      ],
    });
    const guests = TestBed.inject(InterHotelGuests);
    guests.add({ passenger: { AccountId: 'colleague' } });
    guests.add({ passenger: { AccountId: 'second' } });
    guests.add({ passenger: { AccountId: 'company' }, isNotWhitelist: true });

    guests.add({
      passenger: { AccountId: 'colleague' },
      credential: { Number: 'hers', variables: 'FrequentPassenger' },
    });

    await guests.checkCredentialValidate(guests.get());

    expect(guests.get().map(({ credential }) => credential?.Number)).toEqual(['pass', 'passport', undefined, 'hers']);
  });
});
