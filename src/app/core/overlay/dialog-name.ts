import { startTexts } from '../language/language';

/**
 * Names an overlay for screen readers by its title or first heading.
 * If it has neither, open it with `htmlAttributes: { 'aria-label': … }`. Otherwise it is announced as a notice.
 */
export function nameDialog(overlay: HTMLIonModalElement | HTMLIonPopoverElement): void {
  // A modal has its dialog in the shadow root, and reads a name only before its content exists. A popover has no role at all.
  const dialog = overlay.shadowRoot?.querySelector('[role="dialog"]') ?? overlay;
  dialog.role = 'dialog';
  dialog.ariaLabel ||= overlay.querySelector('ion-title, h1, h2')?.textContent?.trim() || startTexts.getMsgTip();
}
