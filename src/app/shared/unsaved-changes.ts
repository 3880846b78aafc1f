import { copyOf } from '@app/core/api/nulls';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { LanguageHelper } from '@app/core/language/language-helper';

/** Prevents the user from losing form entries by mistake. It asks only if something has changed. */
export class UnsavedChanges<T extends object = object> {
  private record?: T;
  /** The saved state. Add default values that load late, too: the user has not typed them. */
  saved?: T;

  /** Takes the current state of the record as saved, and watches the record from now on. */
  follow(record?: T): void {
    this.record = record;
    this.saved = copyOf(record);
  }

  get areAny(): boolean {
    return snapshotOf(this.record) !== snapshotOf(this.saved);
  }

  /** Asks the user before changes are lost. Resolves with false if the user wants to keep them. */
  async mayGo(question = LanguageHelper.getModifyUnSavedTip()): Promise<boolean> {
    if (!this.areAny || (await AppHelper.confirm(question))) return true;
    // A logout closes the dialog, which is no refusal. If it has also emptied the form, the user may leave.
    return !this.areAny;
  }
}

// An emptied field equals one that was never filled. The order of the fields is ignored: it depends on which fields came as null
// and on which was filled in first.
function snapshotOf(record?: object): string | undefined {
  return JSON.stringify(record, (_, value: unknown) =>
    value instanceof Object && !Array.isArray(value)
      ? Object.fromEntries(Object.entries(value).sort())
      : value || undefined,
  );
}
