import { Component, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { LatestRequest } from '@app/core/async/latest-request';
import { ConfigService } from '@app/core/config/config.service';
import { UserScope } from '@app/core/identity/user-scope';
import { addVersionToUrl } from '@app/core/routing/version-mark';
import { ShowtipDirective } from '@app/shared/directives/showtip.directive';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { CropAvatarDirective } from '@app/shared/pictures/crop-avatar.directive';
import { LazyLoadDirective } from '@app/shared/pictures/lazy-load.directive';
import { MemberService } from '@app/tmc/member.service';
import { MemberEntity, StaffEntity } from '@app/tmc/models/staff.models';
import { StaffService } from '@app/tmc/staff.service';

/** The user's profile in the company. The user can change the avatar here. */
@Component({
  selector: 'app-member-detail',
  templateUrl: './member-detail.page.html',
  styleUrl: '../../account-page.scss',
  styles: `
    .avatar {
      display: grid;
      place-items: center;
      width: 56px;
      height: 56px;
      margin: var(--ui-gap-3) 0 var(--ui-gap-3) auto;
      overflow: hidden;
      border-radius: 50%;
      background: var(--ui-band);
      font-size: var(--ui-text-xl);
      color: var(--ui-band-text);
    }
    img {
      width: 56px;
      height: 56px;
      object-fit: cover;
    }
  `,
  imports: [PAGE_CONTROLS, CropAvatarDirective, LazyLoadDirective, ShowtipDirective],
})
export class MemberDetailPage {
  private readonly memberService = inject(MemberService);
  private readonly staffService = inject(StaffService);

  protected readonly config = toSignal(inject(ConfigService).getConfigSource());
  protected readonly memberRequest = new LatestRequest();
  protected readonly staffRequest = new LatestRequest();
  protected memberDetails?: MemberEntity;
  protected staff?: StaffEntity;

  constructor() {
    inject(UserScope).onChange(() => (this.memberDetails = this.staff = undefined));
    inject(ActivatedRoute)
      .queryParams.pipe(takeUntilDestroyed())
      .subscribe(() => this.load());
  }

  protected get realName(): string {
    return this.memberDetails?.RealName || this.staff?.Nickname || '';
  }

  protected load(): void {
    this.memberRequest.run(
      () => this.memberService.getMember(),
      (member) => (this.memberDetails = { ...member, HeadUrl: addVersionToUrl(member?.HeadUrl) }),
    );
    this.staffRequest.run(
      () => this.staffService.getStaff(),
      (staff) => (this.staff = staff),
    );
  }
}
