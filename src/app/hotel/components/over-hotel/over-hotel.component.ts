import { Component, OnInit, inject } from '@angular/core';
import { TmcDataEntity } from '@app/tmc/models/home.models';
import { TmcService } from '@app/tmc/tmc.service';

/** Asks the user to phone the agency for a long stay. */
@Component({
  selector: 'app-over-hotel',
  template: `
    @let hotline = tmc?.Hotline;
    <p>
      如您需要在酒店入住15天以上，请致电<a [attr.href]="hotline && 'tel:' + hotline">{{ hotline }}</a
      >，我们将竭诚为您服务
    </p>
  `,
  styles: `
    p {
      margin: 0;
      padding: 20px;
      line-height: 1.7;
    }
    a {
      padding-block: var(--ui-gap-3);
      font-weight: 600;
      white-space: nowrap;
    }
  `,
})
export class OverHotelComponent implements OnInit {
  tmc?: TmcDataEntity | null;

  private readonly tmcService = inject(TmcService);

  ngOnInit(): void {
    void this.tmcService.getTmcData().then((tmc) => (this.tmc = tmc));
  }
}
