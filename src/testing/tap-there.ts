/** A finger's tap, always at the same place, whatever lies there by then. It counts as made `delay` ms from now. */
export function tapThere(element: Element | null, delay = 0): void {
  const finger = { pointerType: 'touch', detail: 1, bubbles: true, cancelable: true };
  for (const type of ['pointerdown', 'pointerup', 'click']) {
    const event = new PointerEvent(type, finger);
    Object.defineProperty(event, 'timeStamp', { value: event.timeStamp + delay });
    element?.dispatchEvent(event);
  }
}
