/** Focuses the element if nothing has the focus, for example after the pressed button was removed or disabled. */
export function takeFreeFocus(element: HTMLElement | null | undefined): void {
  if (!element || document.activeElement !== document.body) return;
  if (!element.hasAttribute('tabindex')) {
    element.tabIndex = -1;
    element.addEventListener('blur', () => element.removeAttribute('tabindex'), { once: true });
  }
  element.focus({ preventScroll: true });
}
