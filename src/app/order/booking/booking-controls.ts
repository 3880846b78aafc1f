import { ContactsSectionComponent } from '@app/tmc/components/book-form/contacts-section.component';
import { PayTypesComponent } from '@app/tmc/components/book-form/pay-types.component';
import { BookingFrameComponent } from './booking-frame.component';

// The template compiler imports a listed component from the file that the page names.
export { BookingFrameComponent, ContactsSectionComponent, PayTypesComponent };

/** What a booking page uses beside the block of its style. */
export const BOOKING_CONTROLS = [BookingFrameComponent, ContactsSectionComponent, PayTypesComponent] as const;
