import { Component, OnInit, inject } from '@angular/core';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { wholeList } from '@app/core/async/paged-list';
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

  protected readonly invitationlist = wholeList(() => this.hrService.getListAsync());
  /** Contains ids, because each answer reloads the list. An answered invitation stays blocked. */
  protected readonly blocked = new Set<string | undefined>();

  ngOnInit(): void {
    void this.invitationlist.refresh();
  }

  protected async answer({ Id }: NamedEntity, isAccepted: boolean): Promise<void> {
    if (this.blocked.has(Id)) return;
    this.blocked.add(Id);
    try {
      await this.hrService.handle(Id ?? '', isAccepted);
      await this.invitationlist.refresh();
    } catch (reason) {
      this.blocked.delete(Id);
      AppHelper.alert(reason);
    }
  }
}
