import { Component } from '@angular/core';

/** A short text between two thin lines. */
@Component({
  selector: 'app-or-comp',
  template: `<div class="ui-or">
    <span><ng-content /></span>
  </div>`,
  styles: `
    :host {
      display: block;
      align-self: stretch;
    }
    span {
      max-width: 75%;
    }
  `,
})
export class OrComponent {}
