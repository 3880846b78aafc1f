/** A finger's tap, always at the same place, whatever lies there by then. */
export function tapThere(element: Element | null): void {
  const finger = { pointerType: 'touch', detail: 1, bubbles: true, cancelable: true };
  for (const type of ['pointerdown', 'pointerup', 'click']) element?.dispatchEvent(new PointerEvent(type, finger));
}
