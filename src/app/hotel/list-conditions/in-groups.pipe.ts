import { Pipe, PipeTransform } from '@angular/core';

/** `list-page.scss` depends on this number. */
const GROUP_SIZE = 10;

/** Splits a long list into groups. The browser does not render a group that is outside the screen. */
@Pipe({ name: 'inGroups' })
export class InGroupsPipe implements PipeTransform {
  transform<T>(items: readonly T[]): T[][] {
    const length = Math.ceil(items.length / GROUP_SIZE);
    return Array.from({ length }, (_, at) => items.slice(at * GROUP_SIZE, (at + 1) * GROUP_SIZE));
  }
}
