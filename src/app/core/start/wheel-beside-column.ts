/** In a wide window the app is a narrow column. The mouse wheel beside it scrolls the part of the app at the same height. */
export function scrollFromBesideColumn(): void {
  const onWheel = ({ target, ctrlKey, clientY, deltaY }: WheelEvent) => {
    if (target === document.documentElement && !ctrlKey) scrollAt(innerWidth / 2, clientY, deltaY);
  };
  // Not on the document: zone.js would make all its listeners passive.
  window.addEventListener('wheel', onWheel, { passive: true });
}

function scrollAt(x: number, y: number, distance: number): void {
  for (let element = elementAt(x, y, document); element; element = parentOf(element)) {
    if (!/auto|scroll/.test(getComputedStyle(element).overflowY)) continue;
    const { scrollTop } = element;
    element.scrollTop += distance;
    if (element.scrollTop !== scrollTop) return;
  }
}

/** Also looks into shadow roots, where Ionic's scrolling elements are. */
function elementAt(x: number, y: number, root: DocumentOrShadowRoot): Element | null {
  const element = root.elementFromPoint(x, y);
  const inner = element?.shadowRoot;
  return inner && inner !== root ? (elementAt(x, y, inner) ?? element) : element;
}

function parentOf(element: Element): Element | null {
  const root = element.getRootNode();
  return element.assignedSlot ?? element.parentElement ?? (root instanceof ShadowRoot ? root.host : null);
}
