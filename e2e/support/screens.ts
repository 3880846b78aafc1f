import { AxeBuilder } from '@axe-core/playwright';
import { Page } from '@playwright/test';
import { StandInServer } from '../../server/stand-in-server';
import { expect, test } from './test';

/** Leads from the screen before to this one, and waits until its content is there. */
type Step = (page: Page, server: StandInServer) => Promise<unknown>;

/** Rules that axe-core leaves out or rates low, and that the app keeps all the same. */
const ALSO_KEPT = ['label-content-name-mismatch', 'meta-viewport', 'landmark-banner-is-top-level'];

/**
 * The body of a test that walks through the screens in their order, and has axe-core look at each in light and dark.
 * Each product keeps its table in a file of its own under `e2e/screens/`.
 */
export function checkScreens(screens: Record<string, Step>) {
  return async ({ page, server }: { page: Page; server: StandInServer }) => {
    for (const [name, reach] of Object.entries(screens)) {
      await test.step(name, async () => {
        await reach(page, server);
        expect.soft(await faultsOf(page), name).toEqual([]);
      });
    }
  };
}

async function faultsOf(page: Page): Promise<string[]> {
  const rules = Object.fromEntries(ALSO_KEPT.map((id) => [id, { enabled: true }]));
  return [
    ...(await axeFaults(page, 'dark', { runOnly: ['color-contrast', 'link-in-text-block'] })),
    ...(await axeFaults(page, 'light', { rules })),
    ...(await zoomingInputs(page)),
  ];
}

async function axeFaults(page: Page, mode: 'light' | 'dark', options: Parameters<AxeBuilder['options']>[0]) {
  await page.evaluate((isDark) => document.body.classList.toggle('dark', isDark), mode === 'dark');
  await page.waitForFunction(isAtRest);
  // The legacy mode spares a second window for each run; it misses only the frames of other sites.
  const axe = new AxeBuilder({ page }).setLegacyMode().options({ ...options, resultTypes: ['violations'] });
  const { violations } = await axe.analyze();
  return violations
    .filter(({ id, impact }) => impact === 'serious' || impact === 'critical' || ALSO_KEPT.includes(id))
    .flatMap(({ id, nodes }) => nodes.map(({ target }) => `${id} (${mode}): ${target.join(' ')}`));
}

/** What is still sliding or fading has neither its place nor its colour. Spinners never end. */
const isAtRest = () =>
  document
    .getAnimations()
    .every(({ playState, effect }) => playState !== 'running' || effect?.getTiming().iterations === Infinity);

/** iOS zooms in on a field whose letters are smaller than 16 px. */
const zoomingInputs = (page: Page) =>
  page
    .locator('textarea, input:not([type=checkbox], [type=radio])')
    .filter({ visible: true })
    .evaluateAll((inputs) =>
      inputs
        .filter((input) => parseFloat(getComputedStyle(input).fontSize) < 16)
        .map((input) => `small input: ${input.getAttribute('placeholder') ?? input.outerHTML}`),
    );
