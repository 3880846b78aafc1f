type EventHandler = (name: string, datum: unknown) => void;
type Callback = (first?: unknown, second?: unknown) => void;

const events: { name: string; handle: EventHandler }[] = [];
let callback: Callback | undefined;

/** There is no removal: the handler stays for as long as the app runs. */
export function registerEvent(name: string, handle: EventHandler): void {
  events.push({ name, handle });
}

export function triggerEvent(name: string, datum?: unknown): void {
  events.filter((event) => event.name === name).forEach(({ handle }) => handle(name, datum));
}

export function setCallback(handler: Callback): void {
  callback = handler;
}

export const executeCallback: Callback = (first, second) => callback?.(first, second);
