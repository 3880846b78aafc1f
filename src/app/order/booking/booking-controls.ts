import { BookFooterComponent } from '@app/tmc/components/book-form/book-footer.component';
import { ContactsSectionComponent } from '@app/tmc/components/book-form/contacts-section.component';
import { PayTypesComponent } from '@app/tmc/components/book-form/pay-types.component';
import { WaitingCheckPayComponent } from '../components/waiting-check-pay/waiting-check-pay.component';
import { BookingStatusComponent } from './booking-status.component';

// The template compiler imports a listed component from the file that the page names.
export {
  BookFooterComponent,
  BookingStatusComponent,
  ContactsSectionComponent,
  PayTypesComponent,
  WaitingCheckPayComponent,
};

/** What a booking page uses beside `PAGE_CONTROLS` and the block of its style. */
export const BOOKING_CONTROLS = [
  BookFooterComponent,
  BookingStatusComponent,
  ContactsSectionComponent,
  PayTypesComponent,
  WaitingCheckPayComponent,
] as const;
