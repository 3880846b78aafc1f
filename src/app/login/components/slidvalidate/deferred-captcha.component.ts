import { Component, EventEmitter, Input, Output, inject } from '@angular/core';
import { Preloader } from '@app/core/start/preloader';
import { SlidvalidateComponent } from './slidvalidate.component';

/**
 * Fetches the captcha's script. Await this before showing one: the template would keep a failure to itself and never try
 * again, which leaves its button dead.
 */
export const fetchCaptcha = (): Promise<unknown> => import('./slidvalidate.component');

/** The captcha, fetched as soon as its page can be used. */
@Component({
  selector: 'app-deferred-captcha',
  template: `
    @defer (when isShown) {
      @if (isShown) {
        <app-slidvalidate-com (slideEvent)="slideEvent.emit($event)" />
      }
    }
  `,
  styles: ':host { display: contents; }',
  imports: [SlidvalidateComponent],
})
export class DeferredCaptchaComponent {
  @Input() isShown = false;
  @Output() readonly slideEvent = new EventEmitter<boolean>();

  constructor() {
    inject(Preloader).fetchWhenIdle(fetchCaptcha);
  }
}
