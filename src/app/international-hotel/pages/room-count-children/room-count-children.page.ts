import { Component, ViewChild, inject } from '@angular/core';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import addOutline from '@icons/add-outline.svg';
import trashOutline from '@icons/trash-outline.svg';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { Submission } from '@app/core/async/submission';
import { addIcons } from '@app/core/icons';
import { localize, textTable } from '@app/core/language/text-table';
import { AddNumberComponent } from '@app/shared/components/add-number/add-number.component';
import { BackButtonComponent } from '@app/shared/components/back-button/back-button.component';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { InternationalHotelService } from '../../international-hotel.service';

addIcons({ addOutline, trashOutline });

const toastTexts = textTable(
  { swipeToRemove: '左滑删除新增项', noMore: '不能添加更多' },
  { swipeToRemove: 'Swipe left to remove a child', noMore: 'You cannot add more children' },
);

interface Child {
  age: number;
}

const MOST_CHILDREN = 3;
const ADULT_AGE = 18;

/** The adults and children of one room. It edits a copy, which only the confirm button stores. */
@Component({
  selector: 'app-room-count-children',
  templateUrl: './room-count-children.page.html',
  styleUrl: './room-count-children.page.scss',
  imports: [PAGE_CONTROLS, AddNumberComponent, IonItemOption, IonItemOptions, IonItemSliding],
})
export class RoomCountChildrenPage {
  private readonly actionSheets = inject(ActionSheetController);
  private readonly hotelService = inject(InternationalHotelService);
  private readonly ageChoice = new Submission();
  @ViewChild(BackButtonComponent) private backButton?: BackButtonComponent;

  adultCount = this.hotelService.getSearchCondition().adultCount || 1;
  children = this.hotelService.getSearchCondition().children.map((child) => ({ ...child }));

  protected readonly ageText = (age: number) => (age ? `${age}岁` : '小于1岁');

  onAddChild(): void {
    const { swipeToRemove, noMore } = localize(toastTexts);
    if (!this.children.length) AppHelper.toast(swipeToRemove, 1000, 'middle');
    if (this.children.length < MOST_CHILDREN) this.children.push({ age: 1 });
    else AppHelper.toast(noMore, 1000, 'middle');
  }

  onRemove(child: Child): void {
    this.children = this.children.filter((other) => other !== child);
  }

  onModifyChildAge(child: Child): Promise<void> {
    return this.ageChoice.run(async () => {
      const buttons = Array.from({ length: ADULT_AGE }, (_, age) => ({
        text: this.ageText(age),
        cssClass: 'btn-age',
        data: age,
      }));
      const sheet = await this.actionSheets.create({ header: '儿童年龄', cssClass: 'child-age', buttons });
      const [{ data }] = await Promise.all([sheet.onWillDismiss<number>(), sheet.present()]);
      child.age = data ?? child.age;
    });
  }

  async onConfirm(): Promise<void> {
    this.hotelService.changeSearch({ adultCount: this.adultCount, children: this.children });
    await this.backButton?.popToPrePage();
  }
}
