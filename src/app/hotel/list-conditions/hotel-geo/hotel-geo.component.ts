import { AfterViewChecked, Component, ElementRef, EventEmitter, Output, viewChildren } from '@angular/core';
import checkmarkOutline from '@icons/checkmark-outline.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { HotelConditionModel, LocationGroup, LocationItem } from '../../hotel-query.models';
import { chooseLocation, locationTabs } from '../../rules/location-filter';
import { CityPanelBase } from '../city-panel.base';
import { PanelButtonsComponent } from '../drop-panel/panel-buttons.component';
import { PanelStatusComponent } from '../drop-panel/panel-status.component';
import { SideTabsComponent } from '../drop-panel/side-tabs.component';

addIcons({ checkmarkOutline });

/** Smooth scrolling through a longer list would take too long. */
const MOST_TO_GLIDE = 50;

function scrollToChosen(list: HTMLElement): void {
  const chosen = list.querySelector<HTMLElement>('[aria-pressed=true]');
  const top = chosen ? chosen.offsetTop - (list.clientHeight - chosen.offsetHeight) / 2 : 0;
  list.scrollTo({ top, behavior: chosen && list.childElementCount <= MOST_TO_GLIDE ? 'smooth' : 'auto' });
}

/** The location panel: one metro station, district or other place. */
@Component({
  selector: 'app-hotel-geo',
  templateUrl: './hotel-geo.component.html',
  styleUrl: './hotel-geo.component.scss',
  imports: [IonIcon, PanelButtonsComponent, PanelStatusComponent, SideTabsComponent],
})
export class HotelGeoComponent extends CityPanelBase<LocationGroup> implements AfterViewChecked {
  @Output() readonly geoFilterChange = new EventEmitter<void>();

  private readonly lists = viewChildren<ElementRef<HTMLElement>>('list');
  private scrolledFor?: LocationGroup | LocationItem;

  protected get tabs(): LocationGroup[] {
    return this.hotelQuery.locationAreas ?? [];
  }

  /** The metro line whose stations are shown; nothing on the other tabs. */
  protected get openLine(): LocationItem | undefined {
    const entries = this.shownTab?.items ?? [];
    return entries[0]?.items && (entries.find((line) => line.isSelected) ?? entries[0]);
  }

  ngAfterViewChecked(): void {
    const shown = this.openLine ?? this.shownTab;
    if (shown === this.scrolledFor) return;
    this.scrolledFor = shown;
    requestAnimationFrame(() => this.lists().forEach(({ nativeElement }) => scrollToChosen(nativeElement)));
  }

  onItemClick(entry: LocationItem): void {
    chooseLocation(this.tabs, entry);
  }

  onReset(): void {
    Object.assign(this.hotelQuery, { locationAreas: null, Geos: [], searchGeoId: '' });
    void this.resetTabs();
  }

  protected build(conditions: HotelConditionModel): void {
    this.hotelQuery.locationAreas = locationTabs(conditions, this.hotelQuery.Geos ?? []);
  }
}
