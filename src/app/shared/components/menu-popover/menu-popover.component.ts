import { Component, ElementRef, EventEmitter, Input, OnChanges, Output, TemplateRef, inject } from '@angular/core';
import { IonText } from '@ionic/angular/ion-text';
import { Timers } from '@app/core/async/timers';
import { textTable, localize } from '@app/core/language/text-table';
import { LongPressShowpopDirective, LongPressTip } from '../../floating-menus/long-press-showpop.directive';

const ICON_FONT = 'assets/iconfont/font.css';
const menuPopoverTexts = textTable({ close: '关闭' }, { close: 'Close' });

export interface MenuEntry {
  id: string | number;
  name: string;
  imageUrl?: string;
  /** A class of the icon font, such as "icon-lock", for an entry without a picture. */
  icon?: string;
  /** Any CSS colour. */
  iconColor?: string;
  /** The name of a theme colour. */
  nameColor?: string;
}

function loadIconFont(): void {
  if (document.querySelector(`link[href="${ICON_FONT}"]`)) return;
  document.head.append(Object.assign(document.createElement('link'), { rel: 'stylesheet', href: ICON_FONT }));
}

/** A grid of entries that slides up to just above the tab bar. */
@Component({
  selector: 'app-menu-popover',
  templateUrl: './menu-popover.component.html',
  styleUrl: './menu-popover.component.scss',
  imports: [IonText, LongPressShowpopDirective],
})
export class MenuPopoverComponent<Entry extends MenuEntry = MenuEntry> implements OnChanges {
  @Input() systems?: Entry[];
  @Input() showTips?: LongPressTip[];
  /** Used instead of the tab bar if there is none. */
  @Input() tplRef?: TemplateRef<unknown>;
  @Output() readonly isShowMenuChange = new EventEmitter<boolean>();
  @Output() readonly menuClick = new EventEmitter<Entry>();

  protected readonly langOpt = localize(menuPopoverTexts);
  /** The tab bar's height. */
  protected bottom = 0;
  /** How much of the tab bar lies below this element, because the page of a tab ends above the tab bar. */
  protected spaceBelow = 0;
  private isShown = false;
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly timers = new Timers();

  @Input() set isShowMenu(isShown: boolean) {
    this.isShown = isShown;
    this.timers.after(0, () => {
      this.bottom ||= this.findTabBar()?.clientHeight ?? 0;
      this.spaceBelow = Math.min(this.bottom, innerHeight - this.host.getBoundingClientRect().bottom);
    });
  }

  get isShowMenu(): boolean {
    return this.isShown;
  }

  ngOnChanges(): void {
    if (this.systems?.some(({ imageUrl }) => !imageUrl)) loadIconFont();
  }

  onMenuClick(entry: Entry): void {
    this.onHideMenu();
    this.menuClick.emit(entry);
  }

  onHideMenu(): void {
    this.isShowMenu = false;
    this.isShowMenuChange.emit(false);
  }

  private findTabBar(): Partial<Element> | undefined {
    const barIn = (element: Element | null) => element?.querySelector('ion-tab-bar');
    return (
      barIn(this.host.closest('ion-tabs')) ?? barIn(this.host.parentElement) ?? this.tplRef?.elementRef.nativeElement
    );
  }
}
