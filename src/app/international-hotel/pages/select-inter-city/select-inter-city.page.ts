import { Component, OnInit, inject } from '@angular/core';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { KeywordPickerBase, entriesOf } from '@app/shared/search/keyword-picker.base';
import { SearchBarFrameComponent } from '@app/shared/search/search-bar-frame.component';
import { InternationalHotelService } from '../../international-hotel.service';
import { CitySearchResult, DestinationAreaType as Area } from '../../international-hotel.models';
import { PAGE_SIZE } from '../../rules/requests';

interface ContinentTab {
  name: string;
  areaTypes: Area[];
}

const TABS: ContinentTab[] = [
  {
    name: '亚洲',
    areaTypes: [Area.EastAsia, Area.MiddleAsia, Area.SoutheastAsia, Area.WestAsia, Area.HongKongMacaoTaiwan],
  },
  { name: '南美洲', areaTypes: [Area.SouthAmerica] },
  { name: '北美洲', areaTypes: [Area.NorthAmerica] },
  { name: '非洲', areaTypes: [Area.Africa] },
  { name: '欧洲', areaTypes: [Area.Europe] },
  { name: '大洋洲', areaTypes: [Area.Oceanica] },
];

/** Picks the destination, by keyword and continent. */
@Component({
  selector: 'app-select-inter-city',
  templateUrl: './select-inter-city.page.html',
  styleUrl: './select-inter-city.page.scss',
  imports: [PAGE_CONTROLS, IonSegment, IonSegmentButton, SearchBarFrameComponent],
})
export class SelectInterCityPage extends KeywordPickerBase<CitySearchResult> implements OnInit {
  readonly tabs = TABS;
  tab?: ContinentTab;

  protected readonly placeholder: string = '搜索';
  private readonly hotelService = inject(InternationalHotelService);

  ngOnInit(): void {
    void this.doRefresh();
  }

  override doRefresh(): Promise<void> {
    this.tab = undefined;
    return super.doRefresh();
  }

  onActiveTab(name: unknown): Promise<void> {
    this.tab = TABS.find((tab) => tab.name === name);
    return this.onSearch();
  }

  onCitySelected(city: CitySearchResult): Promise<void> {
    const Country = {
      Id: city.CountryId,
      Name: city.CountryName,
      EnglishName: city.CountryEnName,
      Code: city.CountryCode,
    };
    const destinationCity = { Id: city.Id, Code: city.Value, Name: city.Text, CityName: city.Text, Country };
    return this.pick(() => this.hotelService.changeSearch({ destinationCity }));
  }

  protected load(name: string, pageIndex: number): Promise<CitySearchResult[] | undefined> {
    const areaTypes = this.tab?.areaTypes ?? [];
    return entriesOf(this.hotelService.searchHotelCity({ name, areaTypes, pageIndex, pageSize: PAGE_SIZE }));
  }
}

@Component({
  selector: 'app-select-inter-city_en',
  templateUrl: './select-inter-city.page.html',
  styleUrl: './select-inter-city.page.scss',
  imports: [PAGE_CONTROLS, IonSegment, IonSegmentButton, SearchBarFrameComponent],
})
export class SelectInterCityEnPage extends SelectInterCityPage {
  protected override readonly placeholder = '';
}
