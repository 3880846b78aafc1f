import { Injectable, inject } from '@angular/core';
import { UserScope } from '@app/core/identity/user-scope';
import { CredentialsEntity } from '@app/tmc/models/credential.models';

/** Passes a document from the list to its page. In the address, it would stay in the browser's history. */
@Injectable({ providedIn: 'root' })
export class CredentialHandOver {
  private credential?: CredentialsEntity;

  constructor() {
    inject(UserScope).onChange(() => this.take());
  }

  give(credential: CredentialsEntity): void {
    this.credential = credential;
  }

  take(): CredentialsEntity | undefined {
    const { credential } = this;
    this.credential = undefined;
    return credential;
  }
}
