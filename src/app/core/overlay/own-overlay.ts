import { ElementRef, inject } from '@angular/core';

/** The modal or popover that contains the calling component. The top one may be another component's. */
export function injectOwnOverlay<Result = void>() {
  const host: HTMLElement = inject(ElementRef).nativeElement;
  return {
    /** Calls `mayClose` before the modal closes, even by the back button. For `ngOnInit`: earlier, the modal can't be found. */
    askBeforeClosing(mayClose: () => Promise<boolean>): void {
      const modal = host.closest('ion-modal');
      if (modal) modal.canDismiss = mayClose;
    },
    async close(result?: Result): Promise<void> {
      await host.closest<HTMLIonModalElement | HTMLIonPopoverElement>('ion-modal, ion-popover')?.dismiss(result);
    },
  };
}
