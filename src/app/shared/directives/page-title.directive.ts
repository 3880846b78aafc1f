import { Directive } from '@angular/core';

/** Makes the title of a header the main heading. It gets the focus when the page has opened. */
@Directive({ selector: 'ion-title', host: { role: 'heading', 'aria-level': '1' } })
export class PageTitleDirective {}
