import { startTexts } from '../language/language';

/**
 * Has screen readers announce an overlay by its title or first heading.
 * One that shows neither is opened with `htmlAttributes: { 'aria-label': … }`, or else counts as a notice.
 */
export function nameDialog(overlay: HTMLIonModalElement | HTMLIonPopoverElement): void {
  // A modal keeps its dialog inside, and reads a name only before its content is there. A popover has no role at all.
  const dialog = overlay.shadowRoot?.querySelector('[role="dialog"]') ?? overlay;
  dialog.role = 'dialog';
  dialog.ariaLabel ||= overlay.querySelector('ion-title, h1, h2')?.textContent?.trim() || startTexts.getMsgTip();
}
