import { WaitingCheckPayComponent } from '@app/order/components/waiting-check-pay/waiting-check-pay.component';
import {
  BookAddContactsComponent,
  BookAddContactsEnComponent,
} from '@app/tmc/components/book-contacts/book-add-contacts.component';
import { BookBlockComponent } from './components/book-block.component';
import { BookFooterComponent } from './components/book-footer.component';
import { PayTypesComponent } from './components/pay-types.component';

/** What the template of the base and the English page uses beside `PAGE_CONTROLS`. */
export const BOOKING_CONTROLS = [
  BookAddContactsComponent,
  BookAddContactsEnComponent,
  BookBlockComponent,
  BookFooterComponent,
  PayTypesComponent,
  WaitingCheckPayComponent,
] as const;
