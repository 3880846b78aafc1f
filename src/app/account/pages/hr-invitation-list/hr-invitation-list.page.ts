import { Component, OnInit, inject } from '@angular/core';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { PagedList } from '@app/core/async/paged-list';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { NamedEntity } from '@app/tmc/models/staff.models';
import { StaffService } from '@app/tmc/staff.service';

/** The invitations that companies have addressed to the user's account. */
@Component({
  selector: 'app-hr-invitation-list',
  templateUrl: './hr-invitation-list.page.html',
  styleUrl: '../../account-page.scss',
  imports: [PAGE_CONTROLS],
})
export class HrInvitationListPage implements OnInit {
  private readonly hrService = inject(StaffService);

  protected readonly invitationlist = new PagedList(() => this.hrService.getListAsync(), { pageSize: Infinity });
  /** An answered card stays blocked, even when the list cannot be loaded anew. */
  protected readonly blocked = new Set<NamedEntity>();

  ngOnInit(): void {
    void this.invitationlist.refresh();
  }

  protected async answer(invitation: NamedEntity, isAccepted: boolean): Promise<void> {
    if (this.blocked.has(invitation)) return;
    this.blocked.add(invitation);
    try {
      await this.hrService.handle(invitation.Id ?? '', isAccepted);
      await this.invitationlist.refresh();
    } catch (reason) {
      this.blocked.delete(invitation);
      AppHelper.alert(reason);
    }
  }
}
