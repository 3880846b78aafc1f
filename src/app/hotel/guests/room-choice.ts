import { inject } from '@angular/core';
import { mayTake } from '@app/booking/passengers/policy-color';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { Submission } from '@app/core/async/submission';
import { localize } from '@app/core/language/text-table';
import { PageScope } from '@app/core/routing/page-scope';
import { TripType } from '@app/shared/calendar/calendar.models';
import { StaffService } from '@app/tmc/staff.service';
import { TmcService } from '@app/tmc/tmc.service';
import { HotelBookInfo, HotelEntity, HotelPassengerBookInfo, RoomPlanEntity, RoomRequest } from '../hotel.models';
import { colorAllows, findOffer, planWithRoom, policyOf, verdictOn } from '../rules/plan-policy';
import { getRoomPlanUniqueId, isFull } from '../rules/room-plans';
import { GuestList } from './guest-list';
import { PlanVerdicts } from './plan-verdicts';
import { refusals, roomChoiceTexts } from './room-choice.texts';

export interface RoomChoiceSteps {
  onSelectPassenger(): Promise<unknown>;
  /** Called when at least one guest has the room. */
  onShowBookInfos(): Promise<unknown>;
  tripType?(): TripType | undefined;
}

interface Choice extends RoomRequest {
  isFreeBookRoom: boolean;
}

/** Handles a tap on a plan: every guest whose policy allows it gets the room. Create it in a field initialiser. */
export class RoomChoice {
  /** The text between the broken rules and the policy's own tip. */
  protected readonly tipSeparator: string = '';
  protected readonly submission = new Submission();
  private readonly pageScope = inject(PageScope);
  private readonly staffService = inject(StaffService);
  private readonly tmcService = inject(TmcService);
  /** The plan that was tapped before there was a guest. */
  private bookedRoomPlan?: Choice;

  constructor(
    protected readonly guests: Pick<GuestList, 'get'>,
    protected readonly verdicts: PlanVerdicts,
    protected readonly steps: RoomChoiceSteps,
  ) {}

  onBookRoomPlan(request: RoomRequest): Promise<void> {
    return this.submission.run(() => this.book({ ...request, isFreeBookRoom: false }));
  }

  /** The guest pays the part above the policy limit, so the policy refuses nothing. */
  onFreeBookRoom(request: RoomRequest): Promise<void> {
    return this.submission.run(() => this.book({ ...request, isFreeBookRoom: true }));
  }

  /** Books the remembered plan with the data of the latest response: room, price and colour may have changed. */
  async checkIfBookedRoomPlan(): Promise<void> {
    const { hotel, colors } = this.verdicts;
    const remembered = this.bookedRoomPlan;
    if (!remembered || !hotel) return;
    this.bookedRoomPlan = undefined;
    const offer = findOffer(hotel, remembered.roomPlan);
    if (!offer) return void AppHelper.alert(localize(roomChoiceTexts).planGone);
    const color = colors[getRoomPlanUniqueId(offer.roomPlan)];
    await this.submission.run(() => this.book({ ...remembered, ...offer, color }));
  }

  /** For a user who has gone to another page. */
  forgetPlan(): void {
    this.bookedRoomPlan = undefined;
  }

  /** For when a room's plans are opened: without a guest they have no prices. */
  async suggestGuest(): Promise<void> {
    if (await this.wantsToAddGuest(refusals.addPassengerFirst)) await this.steps.onSelectPassenger();
  }

  protected async book(choice: Choice): Promise<unknown> {
    const { hotel, hotelPolicy } = this.verdicts;
    if (!hotel || !hotelPolicy || !(await this.passesColor(choice))) return;
    if (this.verdicts.hotelPolicy !== hotelPolicy) return;
    if (!this.guests.get().length) {
      if (!(await this.wantsToAddGuest(refusals.addGuestFirst))) return;
      this.bookedRoomPlan = choice;
      return this.steps.onSelectPassenger();
    }
    this.bookedRoomPlan = undefined;
    if (!this.giveRoom(choice, hotel)) return;
    await AppHelper.dismissTopModal();
    return this.steps.onShowBookInfos();
  }

  private async passesColor({ color = 'success', roomPlan, isFreeBookRoom }: Choice): Promise<boolean> {
    const isAllowed = colorAllows(color, this.tmcService.isAgent);
    if (color === 'danger_full' || isFull(roomPlan)) return refuse(refusals.full);
    if (isFreeBookRoom) return true;
    if (color === 'danger_nopermission') return isAllowed || refuse(refusals.noPermission);
    if (color !== 'danger_disabled') return true;
    const detail = this.breachText(roomPlan);
    if (!isAllowed) return refuse(refusals.overPolicy(detail));
    await AppHelper.alert(refusals.overPolicyForAgent(detail));
    return true;
  }

  private breachText(plan: RoomPlanEntity): string {
    const { coloredFor } = this.verdicts;
    const rules = this.verdictFor({ passenger: coloredFor }, plan)?.Rules ?? Object.values(plan.Rules ?? {});
    const tip = coloredFor?.Policy?.HotelIllegalTip;
    return [rules.join(','), tip && `(${tip})`].filter(Boolean).join(this.tipSeparator);
  }

  protected async lacksGuest(): Promise<boolean> {
    if (this.guests.get().length) return false;
    // Only ask users who are known to book for others.
    if (!(await this.pageScope.keep(this.staffService.isSelfBookType().catch(() => true)))) return true;
    // If the self-booker's record was loaded late, there is no guest yet. A new policy request adds the guest, so that taps work.
    if (this.verdicts.hotelPolicy) await this.pageScope.keep(this.verdicts.getPolicy());
    return false;
  }

  private async wantsToAddGuest(question: string): Promise<boolean> {
    return (await this.lacksGuest()) && AppHelper.alert(question, true);
  }

  /** Tells whether any guest got the room. A refused guest also loses the room chosen before. */
  private giveRoom(choice: Choice, hotel: HotelEntity): boolean {
    const guests = this.guests.get();
    const reasons = guests.map((guest) =>
      choice.isFreeBookRoom ? undefined : this.refusalFor(guest, choice.roomPlan),
    );
    const refused = guests.filter((_, at) => reasons[at] !== undefined);
    const guestsWithRemovedRoom = refused.filter(({ bookInfo }) => bookInfo).map(({ credential }) => credential?.Name);
    for (const guest of guests) {
      guest.bookInfo = refused.includes(guest) ? undefined : this.bookInfoFor(guest, choice, hotel);
    }
    if (guestsWithRemovedRoom.length) reasons.push(refusals.roomsRemoved(guestsWithRemovedRoom.join(',')));
    // A second alert would close the first one.
    const message = [...new Set(reasons)].filter(Boolean).join('；');
    if (message) void AppHelper.alert(message);
    return refused.length < guests.length;
  }

  /** Undefined if the guest may book the plan. Empty if the guest is refused without a message. */
  private refusalFor(guest: HotelPassengerBookInfo, plan: RoomPlanEntity): string | undefined {
    const verdict = this.verdictFor(guest, plan);
    if (mayTake(verdict, this.tmcService.isAgent)) return isFull(plan) ? refusals.guestFull : undefined;
    if (!guest.passenger?.AccountId) return '';
    const { Name } = guest.passenger;
    return verdict ? refusals.guestOverPolicy(Name) : localize(roomChoiceTexts).noPolicy(Name);
  }

  /** Each guest gets a copy of the plan, with the rules that it breaks for that guest. */
  private bookInfoFor(guest: HotelPassengerBookInfo, choice: Choice, hotelEntity: HotelEntity): HotelBookInfo {
    const rules = this.verdictFor(guest, choice.roomPlan)?.Rules;
    const Rules = rules ? Object.fromEntries(rules.map((rule) => [AppHelper.uuid(), rule])) : undefined;
    return {
      id: AppHelper.uuid(),
      hotelEntity,
      hotelRoom: choice.room,
      roomPlan: { ...planWithRoom(choice), Rules, isFreeBookRoom: choice.isFreeBookRoom },
      tripType: this.steps.tripType?.() ?? TripType.checkIn,
    };
  }

  private verdictFor({ passenger }: HotelPassengerBookInfo, plan: RoomPlanEntity) {
    return verdictOn(plan, policyOf(this.verdicts.hotelPolicy ?? [], passenger?.AccountId));
  }
}

function refuse(reason: string): false {
  void AppHelper.alert(reason);
  return false;
}
