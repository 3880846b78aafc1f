import { Pipe, PipeTransform } from '@angular/core';

/** `list-page.scss` reckons with this number. */
const GROUP_SIZE = 10;

/** Cuts a long list into groups that the browser skips whole while they are out of sight. */
@Pipe({ name: 'inGroups' })
export class InGroupsPipe implements PipeTransform {
  transform<T>(items: readonly T[]): T[][] {
    const length = Math.ceil(items.length / GROUP_SIZE);
    return Array.from({ length }, (_, at) => items.slice(at * GROUP_SIZE, (at + 1) * GROUP_SIZE));
  }
}
