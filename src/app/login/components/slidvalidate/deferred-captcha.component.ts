import { Component, EventEmitter, Input, Output } from '@angular/core';
import { SlidvalidateComponent } from './slidvalidate.component';

/** The captcha, fetched as soon as its page can be used. */
@Component({
  selector: 'app-deferred-captcha',
  template: `
    @defer (when isShown; prefetch on idle) {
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
}
