import {
  ComponentRef,
  Directive,
  ElementRef,
  EnvironmentInjector,
  EventEmitter,
  Input,
  OnDestroy,
  Output,
  inject,
} from '@angular/core';
import { Timers } from '@app/core/async/timers';
import { FloatingPanel, createPanel } from './floating-panel';

const PRESS_TIME = 700;
/** How many pixels a finger may move during a long press. */
const TREMOR = 10;
const MENU_ID = 'longPressedMenus';

export interface LongPressTip {
  msg: string;
  /** Gets the host's attribute `data`. */
  action?: (data: string | null) => unknown;
}

/** Distinguishes a tap from a long press, which opens a menu of tips. */
@Directive({
  selector: '[appLongPressShowpop]',
  host: {
    // On a long press, the browser would select text or open its own menu, which cancels the touch.
    style: '-webkit-touch-callout: none; -webkit-user-select: none; user-select: none',
    '(contextmenu)': '$event.preventDefault()',
    '(touchstart)': 'onStart($event)',
    '(touchmove)': 'onMove($event)',
    '(touchend)': 'onEnd($event)',
    '(touchcancel)': 'endPress()',
  },
})
export class LongPressShowpopDirective implements OnDestroy {
  @Input() showTips?: LongPressTip[];
  @Output() readonly longPress = new EventEmitter<void>();
  @Output() readonly menuclick = new EventEmitter<void>();
  /** Never emits. It allows a page to write `[(show)]`. */
  @Output() readonly showChange = new EventEmitter<boolean>();

  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly injector = inject(EnvironmentInjector);
  private readonly timers = new Timers();
  private press?: { start: Touch; isLong?: boolean };
  private menu?: ComponentRef<FloatingPanel>;

  @Input() set show(isShown: boolean) {
    if (isShown) return;
    this.endPress();
    this.menu?.instance.hide();
  }

  ngOnDestroy(): void {
    this.menu?.destroy();
  }

  protected onStart({ touches }: TouchEvent): void {
    this.endPress();
    const start = touches[0];
    this.press = { start };
    this.timers.after(PRESS_TIME, () => {
      this.press = { start, isLong: true };
      this.host.classList.add('long-pressed');
      this.longPress.emit();
      if (touches.length === 1 && this.showTips?.length) this.showMenu(this.showTips);
    });
  }

  protected onMove({ touches }: TouchEvent): void {
    if (!this.press || this.press.isLong) return;
    const { clientX, clientY } = this.press.start;
    if (Math.hypot(touches[0].clientX - clientX, touches[0].clientY - clientY) > TREMOR) this.endPress();
  }

  protected onEnd(event: TouchEvent): void {
    const { press } = this;
    this.endPress();
    if (!press) return;
    if (!press.isLong) this.menuclick.emit();
    // Otherwise the browser would send a click too.
    else if (event.cancelable) event.preventDefault();
  }

  protected endPress(): void {
    this.timers.cancelAll();
    this.press = undefined;
  }

  private showMenu(tips: LongPressTip[]): void {
    this.menu?.destroy();
    document.getElementById(MENU_ID)?.remove();
    this.menu = createPanel(this.injector, 'long-press-menus');
    const { element } = this.menu.instance;
    element.id = MENU_ID;
    for (const { msg, action } of tips) {
      const button = Object.assign(document.createElement('button'), { className: 'menu', textContent: msg });
      button.addEventListener('click', () => action?.(this.host.getAttribute('data')));
      element.append(button);
    }
    this.menu.instance.showBeside(this.host);
  }
}
