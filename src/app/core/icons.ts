import { Directive, ElementRef, Input, inject } from '@angular/core';
import { defineCustomElement } from '@ionic/core/components/ion-icon.js';

/** Where every `ion-icon` looks a name up. */
const registry = window as { Ionicons?: { map?: Map<string, string> } };

/** In this form an icon is drawn without a request. */
export const iconAddress = (markup: string): string => `data:image/svg+xml;utf8,${markup}`;

/**
 * Makes icons known by name: `addIcons({ trashOutline })` serves `name="trash-outline"`.
 * Each comes from its own file, `@icons/trash-outline.svg`, so that a page loads only its own.
 */
export function addIcons(icons: Record<string, string>): void {
  const known = ((registry.Ionicons ??= {}).map ??= new Map());
  for (const [key, markup] of Object.entries(icons)) {
    const name = key.replace(/[A-Z]/g, (capital) => `-${capital.toLowerCase()}`);
    known.set(name, iconAddress(markup));
  }
}

/** Uses the element that Ionic's controls bring anyway; Ionic's own wrapper loads a second one, with its runtime. */
@Directive({ selector: 'ion-icon' })
export class IonIcon {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    defineCustomElement();
  }

  @Input() set name(name: string | undefined) {
    Object.assign(this.element, { name });
  }

  /** An imported icon, for templates that take theirs from a table. */
  @Input() set icon(markup: string | undefined) {
    this.src = markup && iconAddress(markup);
  }

  @Input() set src(src: string | undefined) {
    Object.assign(this.element, { src });
  }

  @Input() set color(color: string | undefined) {
    Object.assign(this.element, { color });
  }
}
