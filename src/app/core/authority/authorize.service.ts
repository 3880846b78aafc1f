import { Injectable, inject } from '@angular/core';
import { ApiService } from '../api/api.service';
import { RequestEntity } from '../api/request.entity';
import { NO_REDIRECT } from '../api/requests';
import { userRequest } from '../async/shared-request';

/** The authorities that the user holds in his company's HR system, asked for once for each user. */
@Injectable({ providedIn: 'root' })
export class AuthorizeService {
  private readonly apiService = inject(ApiService);
  private readonly authorizes = userRequest(() => this.load(), { cache: true });

  getAuthorizes(): Promise<ReadonlySet<string>> {
    return this.authorizes.get();
  }

  async checkAuthority(key: string): Promise<boolean> {
    return (await this.getAuthorizes()).has(key);
  }

  private async load(): Promise<Set<string>> {
    const request = new RequestEntity({ Method: 'HrApiUrl-Authorize-Load', Data: {}, ...NO_REDIRECT });
    return new Set(await this.apiService.getPromiseData<string[] | null>(request));
  }
}
