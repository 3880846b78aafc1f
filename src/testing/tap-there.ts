/** Simulates a finger's tap on the element, always at the same place, with a time stamp `delay` ms from now. */
export function tapThere(element: Element | null, delay = 0): void {
  const finger = { pointerType: 'touch', detail: 1, bubbles: true, cancelable: true };
  for (const type of ['pointerdown', 'pointerup', 'click']) {
    const event = new PointerEvent(type, finger);
    Object.defineProperty(event, 'timeStamp', { value: event.timeStamp + delay });
    element?.dispatchEvent(event);
  }
}
