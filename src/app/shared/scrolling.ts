function middleOf(element: Element): number {
  const { left, width } = element.getBoundingClientRect();
  return left + width / 2;
}

/** Scrolls a strip sideways until the element stands in the middle of the strip's row, as far as the strip can go. */
export function centreInStrip(strip: Element, element: Element | null | undefined, isSmooth = true): void {
  if (!element) return;
  // Not measured against the window: the page may still be sliding in.
  const row = strip.parentElement?.clientWidth ? strip.parentElement : strip;
  const left = strip.scrollLeft + middleOf(element) - middleOf(row);
  strip.scrollTo({ left, behavior: isSmooth ? 'smooth' : 'auto' });
}
