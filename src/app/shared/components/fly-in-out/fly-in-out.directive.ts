import { Directive } from '@angular/core';

/** Lets an element inside `@if` or `@for` fly in from the left and out to the right. The animation is defined in the theme. */
@Directive({
  selector: '[appFlyInOut]',
  host: { 'animate.enter': 'fly-in', 'animate.leave': 'fly-out' },
})
export class FlyInOutDirective {}
