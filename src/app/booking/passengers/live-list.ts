import { inject } from '@angular/core';
import { BehaviorSubject, Observable, map } from 'rxjs';
import { UserScope } from '@app/core/identity/user-scope';

/** A list that pages share and subscribe to. It is emptied when the user changes. Create it in a field initialiser. */
export class LiveList<Entry> {
  private readonly entries = new BehaviorSubject<Entry[]>([]);

  constructor() {
    inject(UserScope).onChange(() => this.publish([]));
  }

  /** The list itself, not a copy. */
  get(): Entry[] {
    return this.entries.value;
  }

  publish(entries: Entry[] = this.get()): void {
    this.entries.next(entries);
  }

  source(): Observable<Entry[]> {
    return this.entries.pipe(map((entries) => [...entries]));
  }

  removeAll(): void {
    this.publish([]);
  }
}
