/** For where to go on when nothing has the focus, since what was pressed has gone or was switched off meanwhile. */
export function takeFreeFocus(element: HTMLElement | null | undefined): void {
  if (!element || document.activeElement !== document.body) return;
  if (!element.hasAttribute('tabindex')) {
    element.tabIndex = -1;
    element.addEventListener('blur', () => element.removeAttribute('tabindex'), { once: true });
  }
  element.focus({ preventScroll: true });
}
