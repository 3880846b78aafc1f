import { Component, Input, OnInit, inject } from '@angular/core';
import chevronDown from '@icons/chevron-down-outline.svg';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { OrderChanges } from '@app/core/async/order-changes';
import { Submission } from '@app/core/async/submission';
import { textTable, localize } from '@app/core/language/text-table';
import { Overlays } from '@app/core/overlay/overlays';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { PageScope } from '@app/core/routing/page-scope';
import { webAddressOf } from '@app/core/routing/web-address';
import { OrderTripEntity, TripInsuranceProduct } from '@app/order/models/order.models';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { InsuranceOpenUrlComponent } from './insurance-open-url.component';
import { TripInsurances } from './trip-insurances';

const insuranceTexts = textTable(
  {
    unknown: '暂时无法确认保险是否购买成功，请先查看行程或订单，勿重复购买',
    unpaid: '保险已预订，尚未支付，请到“待出行”中继续支付',
  },
  {
    unknown: 'We cannot tell yet whether the insurance was bought. Check your trip or order before you try again.',
    unpaid: 'Your insurance is booked. You can pay for it under your trips.',
  },
);

/** The modal that describes one insurance and sells it. */
@Component({
  selector: 'app-trip-buy-insurance',
  templateUrl: './trip-buy-insurance.component.html',
  styleUrl: './trip-buy-insurance.component.scss',
  imports: [PAGE_CONTROLS],
})
export class TripBuyInsuranceComponent implements OnInit {
  @Input() trip?: OrderTripEntity;
  @Input() insurance?: TripInsuranceProduct;

  protected readonly chevronDown = chevronDown;
  protected readonly purchase = new Submission();
  protected readonly back = () => this.overlay.close();
  private readonly changes = inject(OrderChanges);
  private readonly insurances = inject(TripInsurances);
  private readonly overlays = inject(Overlays);
  private readonly overlay = injectOwnOverlay();
  private readonly pageScope = inject(PageScope);

  /** If the user returns while the purchase still waits for its response, this modal waits for the same response. */
  ngOnInit(): void {
    if (this.trip && this.insurance && this.insurances.isBooking(this.trip, this.insurance)) void this.bookInsurance();
  }

  protected get termsAddress(): string {
    return webAddressOf(this.insurance?.DetailUrl);
  }

  protected onShowProductDetail(): Promise<unknown> {
    return this.overlays.openModal(InsuranceOpenUrlComponent, { url: this.termsAddress, title: this.insurance?.Name });
  }

  protected bookInsurance(): Promise<void> {
    return this.purchase.run(() => this.changes.track(this.buy()));
  }

  private async buy(): Promise<void> {
    if (!this.trip || !this.insurance) return;
    const { unknown, unpaid } = localize(insuranceTexts);
    const isWaitedFor = this.pageScope.mark();
    const booked = await this.insurances.bookInsurance(this.trip, this.insurance);
    if (!booked) await AppHelper.alert(unknown);
    else if (isWaitedFor()) await this.insurances.payInsurance(booked.Key, booked.TradeNo);
    else void AppHelper.backgroundToast(unpaid, 3000, 'middle');
    await this.back();
  }
}
