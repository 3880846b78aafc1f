import { modalController } from '@ionic/core/components';

const MOST_MODALS = 9;

/** Tells whether there was a modal to close. */
export async function dismissTopOverlay(): Promise<boolean> {
  const top = await modalController.getTop();
  await top?.dismiss().catch(() => undefined);
  return !!top;
}

export async function dismissAllTopOverlays(): Promise<void> {
  for (let count = 0; count < MOST_MODALS; count++) {
    if (!(await dismissTopOverlay())) return;
  }
}
