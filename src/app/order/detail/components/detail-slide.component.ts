import { Component, ElementRef, EventEmitter, Input, Output, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import chevronDownOutline from '@icons/chevron-down-outline.svg';
import chevronUpOutline from '@icons/chevron-up-outline.svg';
import { Timers } from '@app/core/async/timers';
import { IonIcon, addIcons } from '@app/core/icons';
import { FlyInOutDirective } from '@app/shared/components/fly-in-out/fly-in-out.directive';
import { DetailAction, DetailSlide, Fold } from '../detail.models';
import { DetailCardComponent } from './detail-card.component';

addIcons({ chevronDownOutline, chevronUpOutline });

const FOLD_SCROLL_DELAY = 100;
const PROSE_SCROLL_DELAY = 200;

/** The cards of one slide, which scroll by themselves, and the replaced tickets under them. */
@Component({
  selector: 'app-detail-slide',
  templateUrl: './detail-slide.component.html',
  styles: `
    :host {
      display: block;
      height: 100%;
      padding-bottom: calc(var(--ui-gap-6) + var(--ion-safe-area-bottom, 0px));
      overflow: hidden auto;
    }
    ion-button {
      margin: var(--ui-gap-3) var(--ui-gutter) 0;
      font-size: var(--ui-text-sm);
    }
  `,
  imports: [DetailCardComponent, FlyInOutDirective, IonButton, IonIcon],
  host: { role: 'tabpanel', tabindex: '0', '[attr.aria-label]': 'slide?.label', '[inert]': '!isCurrent' },
})
export class DetailSlideComponent {
  @Input({ required: true }) slide?: DetailSlide;
  @Input() isCurrent = false;
  @Output() readonly action = new EventEmitter<DetailAction>();

  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly timers = new Timers();

  protected onProseOpen(text: Element): void {
    this.scrollAfter(PROSE_SCROLL_DELAY, () => {
      const [inner, outer] = [text, this.host].map((element) => element.getBoundingClientRect());
      return Math.min(Math.max(0, inner.bottom - outer.bottom), inner.top - outer.top);
    });
  }

  protected onFold(fold: Fold, { currentTarget }: Event): void {
    const button = currentTarget as HTMLElement;
    fold.isOpen = !fold.isOpen;
    this.scrollAfter(FOLD_SCROLL_DELAY, () => button.getBoundingClientRect().top - innerHeight / 5);
  }

  private scrollAfter(ms: number, distance: () => number): void {
    this.timers.after(ms, () => this.host.scrollBy({ top: distance(), behavior: 'smooth' }));
  }
}
