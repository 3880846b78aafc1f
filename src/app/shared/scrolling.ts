/** Scrolls a strip sideways until the element stands in the middle of the screen, as far as the strip can go. */
export function centreInStrip(strip: Element, element: Element | null | undefined, isSmooth = true): void {
  if (!element) return;
  const { left, width } = element.getBoundingClientRect();
  const offset = left + width / 2 - window.innerWidth / 2;
  strip.scrollTo({ left: strip.scrollLeft + offset, behavior: isSmooth ? 'smooth' : 'auto' });
}
