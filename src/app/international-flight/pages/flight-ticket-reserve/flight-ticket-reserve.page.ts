import { Component, inject } from '@angular/core';
import { BookBlockComponent } from '@app/booking/components/book-form/book-block.component';
import { BOOKING_CONTROLS } from '@app/booking/flow/booking-controls';
import { areFeesCounted } from '@app/booking/form/prices';
import { Overlays } from '@app/core/overlay/overlays';
import { PriceDetailComponent } from '@app/flight/components/price-detail/price-detail.component';
import { fullName } from '@app/tmc/models/credential.models';
import { JourneyBookingBase } from '../../booking/journey-booking.base';
import { CombineedSelectedInfo } from '../../booking/journey-booking.models';
import { journeyBookingTexts } from '../../booking/journey-booking.texts';
import { JourneyLegsComponent } from '../../booking/journey-legs.component';
import { reserveStyle } from '../../booking/journey-styles';

/** The booking page with the blocks of the base style. Only its English variant is linked to. */
@Component({
  selector: 'app-flight-ticket-reserve',
  templateUrl: './flight-ticket-reserve.page.html',
  imports: [BOOKING_CONTROLS, BookBlockComponent, JourneyLegsComponent],
})
export class FlightTicketReservePage extends JourneyBookingBase {
  readonly langOpt = journeyBookingTexts.chinese;
  protected readonly style = reserveStyle;
  private readonly overlays = inject(Overlays);

  /** Names all who travel under the block's account. */
  getGroupedTitle({ account }: CombineedSelectedInfo): string {
    const group = this.flow.form?.vmCombindInfos.filter((block) => block.account === account) ?? [];
    return group.map(({ vmCredential }) => `${fullName(vmCredential)}(${vmCredential.Number ?? ''})`).join('、');
  }

  async onShowPriceDetail(): Promise<void> {
    const { form } = this.flow;
    if (!form) return;
    const { vmCombindInfos: blocks, journey } = form;
    const priceInfos = blocks.map(({ id, vmCredential }) => ({
      id,
      passengerCredential: vmCredential,
      flightRoutes: journey.legs.map(({ route }) => route),
      price: journey.fare.SalesPrice,
      tax: journey.fare.Tax,
    }));
    const fees = areFeesCounted(form) ? Object.fromEntries(blocks.map((one) => [one.id, one.ownServiceFee])) : {};
    await this.overlays.openPopover(PriceDetailComponent, { priceInfos, fees }, { cssClass: 'ticket-changing' });
  }
}

@Component({
  selector: 'app-flight-ticket-reserve_en',
  templateUrl: './flight-ticket-reserve.page.html',
  imports: [BOOKING_CONTROLS, BookBlockComponent, JourneyLegsComponent],
})
export class FlightTicketReserveEnPage extends FlightTicketReservePage {
  override readonly langOpt = journeyBookingTexts.english;
}
