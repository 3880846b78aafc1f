import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { expect, test } from '@playwright/test';

test('the preview draws every source icon with a glyph of the font', async ({ page }) => {
  const server = spawn(process.execPath, ['scripts/iconfont/preview.mjs', '0']);
  try {
    const [line] = await once(server.stdout, 'data');
    const address = String(line).slice(String(line).indexOf('http')).trim();
    await page.goto(address);
    await expect(page.getByRole('listitem')).toHaveCount(19);
    await expect(page.getByRole('listitem').nth(12)).toHaveText('icon-tab-home-fill');

    const glyphs = await page.locator('.icon').evaluateAll(async (icons) => {
      await document.fonts.load('100px iconfont', '\ue001');
      const pen = new OffscreenCanvas(1, 1).getContext('2d');
      const inkOf = (sign: string, family: string) =>
        pen && Object.assign(pen, { font: `100px ${family}` }).measureText(sign).actualBoundingBoxRight;
      return icons.map((icon) => {
        const { content, fontFamily } = getComputedStyle(icon, '::before');
        const ink = inkOf(content[1], fontFamily);
        return ink && ink !== inkOf(content[1], 'no-such-font') && content.charCodeAt(1);
      });
    });
    expect(glyphs).toEqual(Array.from({ length: 19 }, (_, index) => 0xe001 + index));
    expect((await page.request.get(`${address}..%2fconfig.xml`)).ok()).toBe(false);
  } finally {
    server.kill();
  }
});
