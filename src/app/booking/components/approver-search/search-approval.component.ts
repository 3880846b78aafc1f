import { Component, Input, inject } from '@angular/core';
import { injectRequests } from '@app/core/api/requests';
import { localize } from '@app/core/language/text-table';
import { plainMobile } from '@app/core/typed-text';
import { KeywordSearch } from '@app/shared/search/keyword-search';
import { SearchModalComponent } from '@app/shared/search/search-modal.component';
import { SelectItem } from '@app/tmc/models/company.models';
import { TmcService } from '@app/tmc/tmc.service';
import { pickerTexts } from '../../form/booking-pickers.texts';

const pageSize = 20;
const template = `<app-search-modal [heading]="langOpt.approverTitle" [placeholder]="langOpt.approverHint" [search]="search" />`;

/** Finds the person who is to approve a booking or a travel application. */
@Component({ selector: 'app-search-approval', template, imports: [SearchModalComponent] })
export class SearchApprovalComponent {
  /** A server method to ask instead of the booking's approver search. */
  @Input() reqMethod = '';

  protected readonly langOpt = localize(pickerTexts);
  protected readonly search = new KeywordSearch<SelectItem>(
    { findPage: (typed, pageIndex) => this.find(plainMobile(typed), pageIndex), pageSize },
    { label: ({ Text }) => Text, loadingText: '加载中...', debounce: 240, startsAtOnce: true },
  );
  private readonly tmcService = inject(TmcService);
  private readonly requests = injectRequests();

  private find(name: string, PageIndex: number): Promise<SelectItem[] | null> {
    if (!this.reqMethod) return this.tmcService.searchApprovals(name, PageIndex, pageSize);
    return this.requests.data(this.reqMethod, { name, PageIndex, pageSize }, { Timeout: 60 });
  }
}

/** The approver search of the English pages. */
@Component({ selector: 'app-search-approval_en', template, imports: [SearchModalComponent] })
export class SearchApprovalEnComponent extends SearchApprovalComponent {
  protected override readonly langOpt = pickerTexts.english;
}
