import { Component, EventEmitter, Input, Output, inject } from '@angular/core';
import { Preloader } from '@app/core/start/preloader';
import { SlidvalidateComponent } from './slidvalidate.component';

/**
 * Loads the captcha's code. Await this before showing the captcha: `@defer` hides a failed load and never retries, so the button
 * for the captcha would do nothing.
 */
export const fetchCaptcha = (): Promise<unknown> => import('./slidvalidate.component');

/** The captcha. Its code is loaded when the page is idle. */
@Component({
  selector: 'app-deferred-captcha',
  template: `
    @defer (when isShown) {
      @if (isShown) {
        <app-slidvalidate-com (slideEvent)="slideEvent.emit($event)" (dismiss)="dismiss.emit()" />
      }
    }
  `,
  styles: ':host { display: contents; }',
  imports: [SlidvalidateComponent],
})
export class DeferredCaptchaComponent {
  @Input() isShown = false;
  @Output() readonly slideEvent = new EventEmitter<boolean>();
  @Output() readonly dismiss = new EventEmitter<void>();

  constructor() {
    inject(Preloader).fetchWhenIdle(fetchCaptcha);
  }
}
