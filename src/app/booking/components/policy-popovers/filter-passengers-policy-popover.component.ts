import { Component, DestroyRef, Input, OnInit, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { EMPTY, Observable, combineLatest } from 'rxjs';
import { localize } from '@app/core/language/text-table';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { StaffService } from '@app/tmc/staff.service';
import { PassengerBookInfo } from '../../passengers/passenger-list';
import { NO_POLICY_FILTER, PolicyFilter, untouchedFilter } from '../../passengers/policy-filter';
import { policyPopoverTexts } from './policy-popovers.texts';

/** Asks whose travel policy colours the offers. It changes no entry: the caller does that with the result. */
@Component({
  selector: 'app-filter-passengers-policy-popover',
  template: `
    <ion-radio-group (ionChange)="selectedItem = $event.detail.value">
      @for (entry of bookInfos; track entry) {
        <ion-radio labelPlacement="end" justify="start" [value]="entry">
          <span notranslate>{{ labelOf(entry) }}</span>
        </ion-radio>
      }
      <ion-radio labelPlacement="end" justify="start" [value]="noFilter">{{ langOpt.noFilter }}</ion-radio>
    </ion-radio-group>
    <ion-button expand="block" (click)="onConfirm()">{{ langOpt.confirm }}</ion-button>
  `,
  styleUrl: './policy-popovers.scss',
  imports: [IonButton, IonRadio, IonRadioGroup],
})
export class FilterPassengersPolicyPopoverComponent<Entry extends PassengerBookInfo> implements OnInit {
  @Input() bookInfos$: Observable<Entry[]> = EMPTY;

  protected bookInfos: Entry[] = [];
  protected selectedItem?: PolicyFilter<Entry>;
  protected readonly noFilter = NO_POLICY_FILTER;
  protected readonly langOpt = localize(policyPopoverTexts);
  private readonly overlay = injectOwnOverlay<PolicyFilter<Entry>>();
  private readonly staffService = inject(StaffService);
  private readonly destroyRef = inject(DestroyRef);

  ngOnInit(): void {
    combineLatest([this.bookInfos$, this.staffService.isSelfBookType().catch(() => false)])
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(([entries, isSelf]) => (this.bookInfos = isSelf ? entries.slice(0, 1) : entries));
  }

  protected labelOf({ credential }: Entry): string {
    return credential?.Name ? `${credential.Name} ${credential.HideNumber ?? ''}` : '';
  }

  protected onConfirm(): Promise<void> {
    const chosen = this.selectedItem;
    if (!chosen) return this.overlay.close(untouchedFilter(this.bookInfos));
    return this.overlay.close(chosen === NO_POLICY_FILTER ? chosen : { ...chosen, isFilterPolicy: true });
  }
}
