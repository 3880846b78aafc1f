/** Gives what ends the listening that `start` begins: all test files share one document. */
export function listening(start: () => void): () => void {
  const adding = vi.spyOn(document, 'addEventListener');
  start();
  const added = [...adding.mock.calls];
  adding.mockRestore();
  return () => added.forEach(([type, listener, options]) => document.removeEventListener(type, listener, options));
}
