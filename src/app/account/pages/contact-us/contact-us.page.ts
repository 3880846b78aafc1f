import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { LatestRequest } from '@app/core/async/latest-request';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { TmcService } from '@app/tmc/tmc.service';

const HOTLINES = [
  ['驻场电话', 'FieldHotline'],
  ['飞机票专员', 'FlightHotline'],
  ['火车票专员', 'TrainHotline'],
  ['酒店预订专员', 'HotelHotline'],
  ['销售经理', 'MangerHotline'],
  ['客服经理', 'CustomerHotline'],
  ['紧急直线', 'EmergencyHotline'],
  ['客服专线', 'Hotline'],
] as const;

/** The telephone lines of the travel management company. */
@Component({
  selector: 'app-contact-us',
  templateUrl: './contact-us.page.html',
  styleUrl: '../../account-page.scss',
  styles: `
    .line {
      display: flex;
      padding: var(--ui-gap-1) var(--ui-gap-4);
    }
    .line:active {
      background: none;
    }
    .line .row-value {
      color: inherit;
      white-space: pre-line;
      user-select: text;
    }
  `,
  imports: [PAGE_CONTROLS],
})
export class ContactUsPage {
  private readonly tmcService = inject(TmcService);

  protected readonly loading = new LatestRequest();
  protected lines: { label: string; numbers?: string }[] = [];

  constructor() {
    inject(ActivatedRoute)
      .queryParams.pipe(takeUntilDestroyed())
      .subscribe(() => this.load());
  }

  private load(): void {
    this.loading.run(
      () => this.tmcService.getTmcData(),
      (company) => {
        const shown = HOTLINES.filter(([, field]) => company?.[field] || field === 'Hotline');
        this.lines = shown.map(([label, field]) => ({ label, numbers: company?.[field] }));
      },
    );
  }
}
