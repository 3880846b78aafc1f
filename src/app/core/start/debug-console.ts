declare global {
  interface Window {
    eruda?: { init(): void; destroy(): void };
  }
}

let isWanted = false;
let isOpen = false;

export const isDebugConsoleOpen = () => isWanted;

/** Opens or closes the debug console. If it is open already, it opens again. */
export function showDebugConsole(isShown: boolean): void {
  isWanted = isShown;
  if (window.eruda || !isShown) return applyWish();
  // A script of its own, not an import: the bundler warns about the `eval` in it.
  const script = Object.assign(document.createElement('script'), { src: 'debug-console/eruda.js' });
  script.onload = applyWish;
  document.head.append(script);
}

function applyWish(): void {
  if (isOpen) window.eruda?.destroy();
  if (isWanted) window.eruda?.init();
  isOpen = isWanted;
}
