/** Returns a function that removes the listeners added by `start`: all test files share one document. */
export function listening(start: () => void): () => void {
  const adding = vi.spyOn(EventTarget.prototype, 'addEventListener');
  start();
  const targets = adding.mock.contexts as EventTarget[];
  const endings = adding.mock.calls.map((call, index) => () => targets[index].removeEventListener(...call));
  adding.mockRestore();
  return () => endings.forEach((end) => end());
}
