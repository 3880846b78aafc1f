import { ContactsSectionComponent } from '../components/book-form/contacts-section.component';
import { PayTypesComponent } from '../components/book-form/pay-types.component';
import { BookingFrameComponent } from './booking-frame.component';

// Exported for pages that import the list below by "@app/…": their compiled code imports the components from this file.
export { BookingFrameComponent, ContactsSectionComponent, PayTypesComponent };

/** The components that a booking page uses in addition to the block of its style. */
export const BOOKING_CONTROLS = [BookingFrameComponent, ContactsSectionComponent, PayTypesComponent] as const;
