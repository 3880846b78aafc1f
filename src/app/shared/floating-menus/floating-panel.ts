import { Component, ElementRef, EnvironmentInjector, ViewEncapsulation, createComponent, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router } from '@angular/router';
import { filter, fromEvent, merge } from 'rxjs';

const MARGIN = 8;

/** A panel in the body, next to the element that opens it. It is a component, so that its styles load only when it is used. */
@Component({
  selector: 'app-floating-panel',
  template: '',
  styleUrl: './floating-panel.scss',
  encapsulation: ViewEncapsulation.None,
})
export class FloatingPanel {
  readonly element: HTMLElement = inject(ElementRef).nativeElement;

  constructor() {
    // The panel lies above everything, and its host stays alive under the next page or a dialog. So it must be hidden there.
    merge(fromEvent(document, 'click'), inject(Router).events.pipe(filter((event) => event instanceof NavigationStart)))
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.hide());
  }

  get isShown(): boolean {
    return this.element.classList.contains('show');
  }

  /** Centres the panel on the host, above or below it, where there is more room, and within the screen. */
  showBeside(host: Element): void {
    const { element } = this;
    // In a wide window the body is a narrow column, and fixed elements are positioned relative to its edge.
    const screen = document.body.getBoundingClientRect();
    const { top, bottom, left, width } = host.getBoundingClientRect();
    const isAbove = top > innerHeight / 2;
    element.classList.add('show');
    const centred = left - screen.left + (width - element.offsetWidth) / 2;
    Object.assign(element.style, {
      top: isAbove ? 'auto' : `${bottom}px`,
      bottom: isAbove ? `${innerHeight - top}px` : 'auto',
      left: `${Math.max(MARGIN, Math.min(centred, screen.width - element.offsetWidth - MARGIN))}px`,
      maxHeight: `${(isAbove ? top : innerHeight - bottom) - MARGIN}px`,
    });
  }

  hide(): void {
    this.element.classList.remove('show');
  }
}

/** A tap inside the panel hides it. */
export function createPanel(environmentInjector: EnvironmentInjector, className: string) {
  const ref = createComponent(FloatingPanel, { environmentInjector });
  const panel = ref.instance;
  panel.element.className = className;
  panel.element.addEventListener('click', (event) => {
    event.stopPropagation();
    panel.hide();
  });
  document.body.append(panel.element);
  ref.onDestroy(() => panel.element.remove());
  return ref;
}
