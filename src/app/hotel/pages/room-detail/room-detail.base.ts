import { Directive, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { RoomDetailInfo } from '../../hotel.models';
import { HotelService } from '../../hotel.service';

/** Shows the room that was handed over last. */
@Directive()
export abstract class RoomDetailBasePage {
  protected info?: RoomDetailInfo;
  protected readonly hotelService = inject(HotelService);

  constructor() {
    inject(ActivatedRoute)
      .queryParams.pipe(takeUntilDestroyed())
      .subscribe(() => (this.info = this.handedOver()));
  }

  protected handedOver(): RoomDetailInfo | undefined {
    return this.hotelService.showRoomDetailInfo;
  }
}
