import { DestroyRef, inject } from '@angular/core';
import { NO_POLICY_FILTER } from '@app/booking/passengers/policy-filter';
import { PolicyPopovers } from '@app/booking/passengers/policy-popovers';
import { LatestRequest } from '@app/core/async/latest-request';
import { localize } from '@app/core/language/text-table';
import { isSameId } from '@app/core/models/same-id';
import { StaffEntity } from '@app/tmc/models/staff.models';
import { HotelEntity, PassengerHotelPolicy, PlanColors, RoomPlanEntity } from '../hotel.models';
import { offersOf, planColors, planWithRoom, policyOf, verdictOn } from '../rules/plan-policy';
import { GuestList } from './guest-list';
import { roomChoiceTexts } from './room-choice.texts';

export type PolicySource = (plans: RoomPlanEntity[], hotel: HotelEntity) => Promise<PassengerHotelPolicy[]>;

export interface Coloring {
  /** A plan that the user has no right to book has a colour of its own. */
  heedsPermission: boolean;
  /** Plans show their prices before there is a guest. */
  startsUnfiltered: boolean;
}

/** The policy verdicts on one hotel's plans, and the plans' colours for one guest. Create it in a field initialiser. */
export class PlanVerdicts {
  hotel?: HotelEntity;
  /** Undefined until the response for this hotel has arrived. */
  hotelPolicy?: PassengerHotelPolicy[];
  colors: PlanColors = {};
  /** The guest whose policy defines the colours. */
  coloredFor?: StaffEntity;
  readonly loading = new LatestRequest();

  private readonly policyPopovers = inject(PolicyPopovers);
  private isUnfiltered = false;
  private unknownPolicy?: string;

  constructor(
    private readonly guests: Pick<GuestList, 'get' | 'source'>,
    private readonly askPolicy: PolicySource,
    private readonly coloring: Coloring = { heedsPermission: true, startsUnfiltered: false },
  ) {
    inject(DestroyRef).onDestroy(() => this.clear());
  }

  /** The reason why no plan has a colour. A retry may help. */
  get failure(): unknown {
    return this.loading.failure ?? this.unknownPolicy;
  }

  clear(): void {
    this.loading.cancel();
    this.unknownPolicy = undefined;
    this.hotel = this.hotelPolicy = undefined;
    this.colors = {};
    this.coloredFor = undefined;
  }

  /** Loads the verdicts, and tells whether that has succeeded. Until then no plan has a colour, so none can be booked. */
  async getPolicy(hotel = this.hotel): Promise<boolean> {
    this.clear();
    this.hotel = hotel;
    if (!hotel) return false;
    const isAnswered = await this.loading.run(
      async () => (hotel.Rooms?.length ? this.askPolicy(offersOf(hotel).map(planWithRoom), hotel) : []),
      (policies) => {
        this.hotelPolicy = policies;
        this.initFilterPolicy();
      },
    );
    return !!isAnswered && !this.unknownPolicy;
  }

  /** Lets the user choose whose policy colours the plans. */
  async onFilteredPassenger(): Promise<void> {
    const filter = await this.policyPopovers.chooseFilter(this.guests.source());
    if (!filter) return;
    this.isUnfiltered = filter === NO_POLICY_FILTER;
    if (!this.hotelPolicy) await this.getPolicy();
    this.filterPassengerPolicy(filter === NO_POLICY_FILTER ? '' : filter.passenger?.AccountId);
  }

  /** Colours the plans by the account's policy, or by none without an account. If the policy is unknown, no plan has a colour. */
  filterPassengerPolicy(accountId = ''): void {
    const { hotel, hotelPolicy } = this;
    if (!hotel || !hotelPolicy) return;
    const policy = policyOf(hotelPolicy, accountId);
    const offers = offersOf(hotel);
    const isUnknown = !!accountId && offers.length > 0 && !offers.some(({ roomPlan }) => verdictOn(roomPlan, policy));
    const guest = this.guests.get().find(({ passenger }) => isSameId(passenger?.AccountId, accountId))?.passenger;
    this.coloredFor = guest;
    this.unknownPolicy = isUnknown ? localize(roomChoiceTexts).noPolicy(guest?.Name) : undefined;
    this.colors = isUnknown ? {} : planColors(hotel, policy, this.coloring.heedsPermission);
  }

  private initFilterPolicy(): void {
    const marked = this.guests.get().find(({ isFilterPolicy }) => isFilterPolicy);
    if (marked || this.isUnfiltered || this.coloring.startsUnfiltered)
      this.filterPassengerPolicy(marked?.passenger?.AccountId);
  }
}
