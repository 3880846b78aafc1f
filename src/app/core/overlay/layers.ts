/** Whatever can lie above a page, the kinds that lie higher first. */
const LAYERS = [
  'dialog[open]',
  // The theme keeps them above Ionic's other layers.
  'ion-alert:not(.overlay-hidden)',
  ':is(ion-modal, ion-popover, ion-action-sheet):not(.overlay-hidden)',
  'app-city-picker.is-open',
  'app-slidvalidate-com',
  'app-drop-panel',
  'app-flight-book-notices > section',
];

type Layer = HTMLElement & { dismiss?(): Promise<boolean> };

/** The one that a step back closes. */
export function getTopLayer(): { dismiss(): unknown } | undefined {
  // Of one kind, the newest comes last in the document.
  const layer = LAYERS.map((kind) => shown(kind).at(-1)).find((top) => !!top);
  return layer && { dismiss: () => dismiss(layer) };
}

/** A page that lies beneath another is no longer drawn, and may still hold what was open when it was left. */
const shown = (selector: string) =>
  [...document.querySelectorAll<Layer>(selector)].filter((layer) => !layer.closest('.ion-page-hidden'));

function dismiss(layer: Layer): unknown {
  if (layer.dismiss) return layer.dismiss();
  if (layer instanceof HTMLDialogElement) return layer.close();
  // Our own listen to the Escape key.
  return layer.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
}
