import { Component, OnInit, ViewChild, inject } from '@angular/core';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import trashOutline from '@icons/trash-outline.svg';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { LatestRequest } from '@app/core/async/latest-request';
import { Submission } from '@app/core/async/submission';
import { addIcons } from '@app/core/icons';
import { UserScope } from '@app/core/identity/user-scope';
import { LanguageHelper } from '@app/core/language/language-helper';
import { isSameId } from '@app/core/models/same-id';
import { FlyInOutDirective } from '@app/shared/components/fly-in-out/fly-in-out.directive';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { SearchBarFrameComponent } from '@app/shared/search/search-bar-frame.component';
import { FlightGpService } from '../../flight-gp.service';
import { findFlyers, maskedNumber } from '../../passengers/passenger-rules';
import { BY_CARD, BY_UNIT, FlightGpFrequentFlyer } from '../../passengers/passenger.models';

addIcons({ trashOutline });

/** The booker's passengers saved on the server. They can be added to the booking or deleted. */
@Component({
  selector: 'app-select-passenger-gp',
  templateUrl: './select-passenger-gp.page.html',
  styleUrl: './select-passenger-gp.page.scss',
  imports: [
    PAGE_CONTROLS,
    FlyInOutDirective,
    IonItemOption,
    IonItemOptions,
    IonItemSliding,
    IonRadio,
    IonRadioGroup,
    SearchBarFrameComponent,
  ],
})
export class SelectPassengerGpPage implements OnInit {
  protected flyers?: FlightGpFrequentFlyer[];
  protected shown: FlightGpFrequentFlyer[] = [];
  protected keyword = '';
  protected pickedId: FlightGpFrequentFlyer['Id'];
  protected readonly flightGpService = inject(FlightGpService);
  protected readonly isSameId = isSameId;
  protected readonly loading = new LatestRequest();
  protected readonly maskedNumber = maskedNumber;
  protected readonly tags = { BY_CARD, BY_UNIT };
  private readonly submission = new Submission();
  @ViewChild(SearchBarFrameComponent) private frame?: SearchBarFrameComponent;

  constructor() {
    inject(UserScope).onChange(() => this.show([]));
  }

  ngOnInit(): void {
    void this.refresh();
  }

  protected async refresh(): Promise<void> {
    const isShown = await this.loading.run(
      this.flightGpService.getFrequentFlyer,
      (flyers) => this.show(flyers),
      (reason) => this.flyers && void AppHelper.alert(reason),
    );
    if (isShown) this.frame?.scrollToTop();
  }

  protected show(flyers = this.flyers): void {
    this.flyers = flyers;
    this.shown = findFlyers(flyers ?? [], this.keyword);
  }

  protected onDelete(flyer: FlightGpFrequentFlyer): Promise<void> {
    return this.submission.run(async () => {
      if (!(await AppHelper.confirm('确定删除吗?', '确定', '取消'))) return;
      await this.flightGpService.deletePassenger(flyer.Id);
      this.show(this.flyers?.filter(({ Id }) => !isSameId(Id, flyer.Id)));
      const chosen = this.flightGpService.getfrequentBookInfo();
      this.flightGpService.setfrequentBookInfoSource(
        chosen.filter((one) => !isSameId(one.passengerEntity.Id, flyer.Id)),
      );
    });
  }

  protected onConfirm(): Promise<void> {
    const { getMustSelectOneCredentialTip, getAddMorePassengersTip } = LanguageHelper.Flight;
    return this.submission.run(async () => {
      const picked = this.shown.find(({ Id }) => isSameId(Id, this.pickedId));
      if (!picked) return AppHelper.confirm(getMustSelectOneCredentialTip());
      const refusal = this.flightGpService.addFrequentBookInfo({ ...picked });
      const isDone = await AppHelper.confirm(refusal ?? getAddMorePassengersTip(), '完成', '继续添加');
      return isDone ? this.frame?.backAfter() : this.refresh();
    });
  }
}
