import { AppHelper } from '@app/core/app-helper/app-helper';
import { GuestList } from '@app/hotel/guests/guest-list';
import { PlanVerdicts } from '@app/hotel/guests/plan-verdicts';
import { RoomChoice, RoomChoiceSteps } from '@app/hotel/guests/room-choice';
import { RoomRequest } from '@app/hotel/hotel.models';
import { getRoomPlanUniqueId } from '@app/hotel/rules/room-plans';

export interface InterRoomChoiceSteps extends RoomChoiceSteps {
  /** Resolves when the picker has closed and the plans have their new colours. */
  onSelectPassenger(): Promise<unknown>;
  /** The first check. If it fails, it tells the user why. */
  mayBook(): Promise<boolean>;
}

/** Abroad the guest is chosen without leaving the page. */
export class InterRoomChoice extends RoomChoice {
  protected override readonly tipSeparator = ',';

  constructor(
    guests: Pick<GuestList, 'get'>,
    verdicts: PlanVerdicts,
    protected override readonly steps: InterRoomChoiceSteps,
  ) {
    super(guests, verdicts, steps);
  }

  override onBookRoomPlan({ room, roomPlan }: RoomRequest): Promise<void> {
    return this.submission.run(async () => {
      const { hotel } = this.verdicts;
      if (!(await this.steps.mayBook()) || !(await this.findsGuest())) return;
      // The rooms may have been loaded again for other nights.
      if (this.verdicts.hotel !== hotel) return;
      // The colour may have changed since the tap, if a guest was added.
      const color = this.verdicts.colors[getRoomPlanUniqueId(roomPlan)];
      await this.book({ room, roomPlan, color, isFreeBookRoom: false });
    });
  }

  private async findsGuest(): Promise<boolean> {
    if ((await this.lacksGuest()) && (await AppHelper.confirm('是否先添加旅客(Please Add Passengers)', '是', '否')))
      await this.steps.onSelectPassenger();
    return this.guests.get().length > 0;
  }
}
