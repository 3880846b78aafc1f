/** Sends one finger's touch event; false when its default action was prevented. */
export function touch(target: Element, type: string, clientY = 0): boolean {
  const finger = [new Touch({ identifier: 1, target, clientY })];
  const init = { bubbles: true, cancelable: true, composed: true, changedTouches: finger };
  return target.dispatchEvent(new TouchEvent(type, { ...init, touches: type === 'touchend' ? [] : finger }));
}
