import { Component, DoCheck, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import locateOutline from '@icons/locate-outline.svg';
import { orElse } from '@app/core/api/requests';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { Submission } from '@app/core/async/submission';
import { addIcons } from '@app/core/icons';
import { localize } from '@app/core/language/text-table';
import { CanComponentDeactivate } from '@app/core/routing/can-deactivate.guard';
import { TabMemory } from '@app/core/storage/tab-memory';
import { InterSearchRowsComponent } from '@app/international-hotel/components/inter-search-rows/inter-search-rows.component';
import { InterHotelSearchCondition } from '@app/international-hotel/search-condition';
import { DayModel } from '@app/shared/calendar/calendar.models';
import { SearchDayDfComponent } from '@app/shared/calendar/search-day/search-day-df.component';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { FlightHotelTrainType } from '@app/shared/product-type';
import { TmcService } from '@app/tmc/tmc.service';
import { HotelCityService } from '../../hotel-city.service';
import { Stay } from '../../rules/stay';
import { HeaderButtonsComponent } from '../../search-form/header-buttons.component';
import { Guests } from '../../search-form/search-form.base';
import { SearchHotelBasePage } from './search-hotel.base';
import { searchHotelTexts } from './search-hotel.texts';

addIcons({ locateOutline });

const TOAST_TIME = 4000;

/** The hotel search of the default style, with one tab for hotels at home and one for those abroad. */
@Component({
  selector: 'app-search-hotel-df',
  templateUrl: './search-hotel-df.page.html',
  styleUrl: '../../search-form/search-form.scss',
  imports: [PAGE_CONTROLS, HeaderButtonsComponent, InterSearchRowsComponent, SearchDayDfComponent],
})
export class SearchHotelDfPage extends SearchHotelBasePage implements CanComponentDeactivate, DoCheck {
  readonly langOpt = searchHotelTexts.chinese;
  readonly isShowPositionbtn = !AppHelper.isWechatMini();
  isDomestic = true;

  protected override readonly dropsKeywordOnEntry = false;
  protected override readonly passengerPath = 'select-passenger-df';
  protected override readonly chosenRoomsPath = 'hotel-book';
  private readonly hotelCityService = inject(HotelCityService);
  private readonly tmcService = inject(TmcService);
  private readonly interCondition = toSignal(this.internationalHotelService.getSearchConditionSource(), {
    requireSync: true,
  });
  private readonly tabSwitch = new Submission();

  constructor() {
    super();
    inject(TabMemory).rememberWhileOpen(
      'search-hotel tab',
      () => this.isDomestic,
      (isDomestic) => (this.isDomestic = isDomestic),
    );
  }

  get interHotelSearchCondition(): InterHotelSearchCondition {
    return this.interCondition();
  }

  override get stay(): Stay {
    return this.isDomestic ? this.searchHotelModel : this.interHotelSearchCondition;
  }

  protected override get product(): FlightHotelTrainType {
    return this.isDomestic ? FlightHotelTrainType.Hotel : FlightHotelTrainType.HotelInternational;
  }

  protected override get guests(): Guests {
    return this.isDomestic ? this.hotelService : this.internationalHotelService;
  }

  ngDoCheck(): void {
    this.internationalHotelService.movePastStay();
  }

  checkHasAuth(isDomestic = true): Promise<boolean> {
    return this.tmcService.hasBookRight(isDomestic ? 'hotel' : 'international-hotel');
  }

  initSegment(): Promise<void> {
    return this.tabSwitch.run(async () => (this.isDomestic &&= await this.checkHasAuth()));
  }

  onToggleDomestic(isDomestic: boolean): Promise<void> {
    return this.tabSwitch.run(async () => {
      if (await this.pageScope.keepWithLoading(this.mayBook(isDomestic))) this.isDomestic = isDomestic;
      else await AppHelper.alert('您没有预订权限');
    });
  }

  /** Dates picked for abroad are also used at home. */
  override async onSelecDate(isCheckIn: boolean): Promise<DayModel[] | undefined> {
    const days = await super.onSelecDate(isCheckIn);
    if (!this.isDomestic && days?.length === 2)
      this.hotelService.changeSearch({ checkInDate: days[0].date, checkOutDate: days[1].date });
    return days;
  }

  override async onSearchCity(): Promise<void> {
    try {
      const pick = await this.hotelCityService.onSelectCity(true);
      if (pick) this.hotelService.setDestination(pick.city);
    } catch (reason) {
      await AppHelper.alert(reason);
    }
  }

  async onPosition(withAddress = false): Promise<void> {
    if (this.isPositioning) return;
    this.isPositioning = true;
    try {
      // Wait for the trip in a link: if its cities are loaded later, it would replace the position.
      await this.filling.whenDone();
      if (await this.pageScope.keep(this.hotelService.getMyPosition(withAddress)).catch(orElse(false))) return;
    } finally {
      this.isPositioning = false;
    }
    await AppHelper.toast(localize(searchHotelTexts).noPosition, TOAST_TIME);
  }

  canDeactivate(): Promise<boolean> {
    return this.hotelCityService.mayLeave();
  }

  protected override start(): Promise<void> {
    this.hotelCityService.preload();
    return this.initSegment();
  }

  protected override mayBook(isDomestic = this.isDomestic): Promise<boolean> {
    return this.tmcService.mayBook(isDomestic ? 'hotel' : 'international-hotel');
  }

  protected override openList(): Promise<unknown> {
    if (this.isDomestic) return super.openList();
    this.internationalHotelService.changeSearch({ searchText: null });
    return this.openPage('international-hotel-list');
  }
}
