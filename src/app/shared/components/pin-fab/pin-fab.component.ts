import { AfterViewInit, Component, DestroyRef, ElementRef, Input, NgZone, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import arrowUpOutline from '@icons/arrow-up-outline.svg';
import { debounceTime, fromEvent, startWith } from 'rxjs';
import { IonIcon, addIcons } from '@app/core/icons';
import { textTable, localize } from '@app/core/language/text-table';

addIcons({ arrowUpOutline });

const pinFabTexts = textTable({ toTop: '回到顶部' }, { toTop: 'Back to top' });
const SCROLL_PAUSE = 120;
const NEAR_TOP = 10;

/** The back-to-top button of a long list. Place it directly in the `ion-content`. Projected content appears below the arrow. */
@Component({
  selector: 'app-pin-fab',
  template: `
    <button type="button" [class.hide]="!isShown" [attr.aria-label]="langOpt.toTop" (click)="scrollToTop()">
      <ion-icon name="arrow-up-outline" aria-hidden="true" />
      <ng-content />
    </button>
  `,
  styleUrl: './pin-fab.component.scss',
  host: { slot: 'fixed', '[class]': 'vertical + " " + horizontal' },
  imports: [IonIcon],
})
export class PinFabComponent implements AfterViewInit {
  @Input() vertical: 'top' | 'bottom' = 'bottom';
  @Input() horizontal: 'start' | 'end' = 'end';

  protected readonly langOpt = localize(pinFabTexts);
  protected isShown = false;
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly zone = inject(NgZone);
  private readonly destroyRef = inject(DestroyRef);

  /** True hides the button at once; only scrolling brings it back. */
  @Input() set hide(isHidden: boolean) {
    if (isHidden) this.showFab(false);
  }

  async ngAfterViewInit(): Promise<void> {
    const content = this.host.closest('ion-content');
    if (!content) return console.error('app-pin-fab must stand inside an ion-content.');
    const scroller = await content.getScrollElement();
    // Scrolling must not trigger change detection.
    this.zone.runOutsideAngular(() =>
      fromEvent(scroller, 'scroll', { passive: true })
        .pipe(startWith(null), debounceTime(SCROLL_PAUSE), takeUntilDestroyed(this.destroyRef))
        .subscribe(() => this.showFab(scroller.scrollTop > NEAR_TOP)),
    );
  }

  showFab(isShown: boolean): void {
    if (isShown !== this.isShown) this.zone.run(() => (this.isShown = isShown));
  }

  protected scrollToTop(): void {
    void this.host.closest('ion-content')?.scrollToTop(260);
  }
}
