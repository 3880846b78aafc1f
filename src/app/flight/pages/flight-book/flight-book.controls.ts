import { WaitingCheckPayComponent } from '@app/order/components/waiting-check-pay/waiting-check-pay.component';
import { BookBlockComponent } from '@app/flight/pages/flight-book/components/book-block.component';
import { BookFooterComponent } from '@app/flight/pages/flight-book/components/book-footer.component';
import { PayTypesComponent } from '@app/flight/pages/flight-book/components/pay-types.component';
import {
  BookAddContactsComponent,
  BookAddContactsEnComponent,
} from '@app/tmc/components/book-contacts/book-add-contacts.component';

/** What the template of the base and the English page uses beside `PAGE_CONTROLS`. */
export const BOOKING_CONTROLS = [
  BookAddContactsComponent,
  BookAddContactsEnComponent,
  BookBlockComponent,
  BookFooterComponent,
  PayTypesComponent,
  WaitingCheckPayComponent,
] as const;
