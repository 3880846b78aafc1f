import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectorRef,
  Component,
  ContentChild,
  ElementRef,
  EventEmitter,
  Input,
  OnChanges,
  Output,
  SimpleChanges,
  TemplateRef,
  ViewChild,
  inject,
} from '@angular/core';
import { Timers } from '@app/core/async/timers';
import { TabsContainerComponent } from '@app/shared/components/tabs-container/tabs-container.component';
import { SwiperSlidesComponent } from '@app/shared/pictures/swiper-slides.component';

const GLIDE_TIME = 300;

export interface SlideTab {
  label: string;
  value: number;
}

/** Tabs above slides, one tab for each slide. The content template gets the position of the slide that it renders. */
@Component({
  selector: 'app-slide-content',
  template: `
    <app-tabs-container
      [tabs]="markedTabs"
      [options]="{ displayNameKey: 'label', valueKey: 'value' }"
      (activetab)="onActiveTab($event.position)"
    />
    <app-swiper-slides
      [items]="tabs"
      [options]="{ slideTplRef: slide, indicator: 'none', threshold: 8, a11y: false }"
      (slideChange)="mark($event); slideChange.emit($event)"
    />
    <ng-template #slide let-item="item">
      @if (drawn.includes(item.idx)) {
        <ng-container *ngTemplateOutlet="content ?? null; context: { $implicit: item.idx }" />
      }
    </ng-template>
  `,
  styles: `
    :host {
      display: grid;
      grid-template: auto minmax(0, 1fr) / minmax(0, 1fr);
      height: 100%;
    }
  `,
  host: { '(window:beforeprint)': 'drawAll()' },
  imports: [NgTemplateOutlet, SwiperSlidesComponent, TabsContainerComponent],
})
export class SlideContentComponent implements OnChanges {
  @Input({ required: true }) tabs: readonly SlideTab[] = [];
  /** The slide to show. Only applied when the tabs change, for example when a new ticket appears before the current one. */
  @Input() position = 0;
  @Output() readonly slideChange = new EventEmitter<number>();

  @ContentChild(TemplateRef) protected content?: TemplateRef<{ $implicit: number }>;
  /** Only the current slide and its neighbours are rendered, because an order may have dozens of tickets. */
  protected drawn: number[] = [];
  protected markedTabs: (SlideTab & { position: number; isActive: boolean })[] = [];
  @ViewChild(SwiperSlidesComponent) private slides?: SwiperSlidesComponent;
  private readonly changeDetector = inject(ChangeDetectorRef);
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly timers = new Timers();
  private activeIdx = 0;

  ngOnChanges({ tabs }: SimpleChanges): void {
    if (!tabs) return;
    const { position } = this;
    const isMoved = position !== this.activeIdx;
    this.mark(position);
    if (isMoved) this.timers.after(0, () => this.slides?.slideTo(position));
  }

  protected onActiveTab(position: number): void {
    this.slides?.slideTo(position);
    this.scrollToTop(position);
  }

  /** Renders all slides for printing. It must be synchronous, because the browser prints when the event handler returns. */
  protected drawAll(): void {
    this.drawn = this.tabs.map((_, index) => index);
    this.changeDetector.detectChanges();
  }

  protected mark(index: number): void {
    if (index !== this.activeIdx) this.scrollToTop(index);
    this.activeIdx = index;
    this.drawn = [...this.drawn, index];
    this.timers.cancelAll();
    this.timers.after(GLIDE_TIME, () => (this.drawn = [index - 1, index, index + 1]));
    this.markedTabs = this.tabs.map(({ label, value }, position) => ({
      label,
      value,
      position,
      isActive: position === index,
    }));
  }

  private scrollToTop(position: number): void {
    this.host.querySelectorAll('.swiper-slide')[position]?.firstElementChild?.scrollTo({ top: 0 });
  }
}
