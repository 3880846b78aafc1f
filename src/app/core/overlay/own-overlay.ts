import { ElementRef, inject } from '@angular/core';

/** The modal or popover that the calling component stands in. Closing "the top one" could hit somebody else's. */
export function injectOwnOverlay<Result = void>() {
  const host: HTMLElement = inject(ElementRef).nativeElement;
  return {
    /** Has whatever would close a modal, the phone's back key too, ask first. For `ngOnInit`: earlier it is not in place. */
    askBeforeClosing(mayClose: () => Promise<boolean>): void {
      const modal = host.closest('ion-modal');
      if (modal) modal.canDismiss = mayClose;
    },
    async close(result?: Result): Promise<void> {
      await host.closest<HTMLIonModalElement | HTMLIonPopoverElement>('ion-modal, ion-popover')?.dismiss(result);
    },
  };
}
