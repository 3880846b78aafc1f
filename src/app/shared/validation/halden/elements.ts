export const GetHtmlHead = () => document.head;

export function LoadCssFile(address: string, container?: Element, onLoad?: () => void): HTMLLinkElement {
  const link = Object.assign(document.createElement('link'), { rel: 'stylesheet', type: 'text/css', href: address });
  if (address) attach(link, container, onLoad);
  return link;
}

export function LoadScriptFile(address: string, container?: Element, onLoad?: () => void): HTMLScriptElement {
  const script = Object.assign(document.createElement('script'), { src: address });
  if (address) attach(script, container, onLoad);
  return script;
}

function attach(element: HTMLElement, container?: Element, onLoad?: () => void): void {
  if (onLoad) BindEvent(element, 'load', onLoad);
  (container ?? GetHtmlHead()).append(element);
}

export function BindEvent(target: EventTarget, name: string, handler: EventListener): void {
  target.addEventListener(name, handler);
}

export function RemoveEvent(target: EventTarget, name: string, handler: EventListener): void {
  target.removeEventListener(name, handler);
}

export function CancelEventUp(event?: Event): false {
  const current = window.event ?? event;
  current?.preventDefault();
  current?.stopPropagation();
  return false;
}

export function GetAttribute(node: Node | null, name: string): string | null {
  return node instanceof Element ? node.getAttribute(name) : null;
}

export function SetAttribute(node: Node | null, name: string, value: string): boolean {
  if (!(node instanceof Element)) return false;
  node.setAttribute(name, value);
  return true;
}

export function RemoveAttribute(node: Node | null, name: string): boolean {
  if (!(node instanceof Element)) return false;
  node.removeAttribute(name);
  return true;
}

export const GetElementStyle = (element?: Element | null) => (element ? getComputedStyle(element) : null);
export const GetElementTop = (element: HTMLElement, stop?: Element) => offsetOf(element, 'offsetTop', stop);
export const GetElementLeft = (element: HTMLElement, stop?: Element) => offsetOf(element, 'offsetLeft', stop);

function offsetOf(element: HTMLElement, side: 'offsetTop' | 'offsetLeft', stop?: Element): number {
  const parent = element.offsetParent;
  const goesOn = parent instanceof HTMLElement && parent !== stop && getComputedStyle(parent).position !== 'absolute';
  return element[side] + (goesOn ? offsetOf(parent, side, stop) : 0);
}

export function GetFileSize({ files }: HTMLInputElement): number[] | null {
  return files && Array.from(files, (file) => file.size);
}

/** Assigns each element with the attribute to the property of `target` that the attribute names, and removes the attribute. */
export function LoadInstances(target?: object | null, element?: Element | null, attribute = 'Instance'): void {
  if (!target || !element) return;
  element.querySelectorAll('*').forEach((child) => {
    const member = child.getAttribute(attribute);
    if (!member) return;
    Object.assign(target, { [member]: child });
    child.removeAttribute(attribute);
  });
}
