import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { Overlays } from '@app/core/overlay/overlays';
import { runInZone } from '@testing/render';
import { RefundChoice, RefundFlightTicketTipComponent } from './refund-flight-ticket-tip.component';

// The topmost overlay is the last in the document.
const tap = (text: string) => page.getByText(text, { exact: true }).last().click();
const waitForOpen = (selector: string) => vi.waitUntil(() => document.querySelector(selector));
const waitForClosed = (selector: string) => vi.waitUntil(() => !document.querySelector(selector));

function open(): Promise<RefundChoice | undefined> {
  TestBed.tick();
  return runInZone(() => TestBed.inject(Overlays).openPopover(RefundFlightTicketTipComponent));
}

async function choosePicture(name: string): Promise<void> {
  const canvas = new OffscreenCanvas(900, 300);
  canvas.getContext('2d')?.fillRect(0, 0, 900, 300);
  const transfer = new DataTransfer();
  transfer.items.add(new File([await canvas.convertToBlob()], name, { type: 'image/png' }));
  const input = await waitForOpen('app-upload-file input');
  Object.assign(input, { files: transfer.files }).dispatchEvent(new Event('change'));
  await expect.element(page.getByText('完成')).toBeVisible();
}

describe('the refund question', () => {
  it.each([
    [['自愿'], { IsVoluntary: true }],
    [['非自愿', '否'], { IsVoluntary: false }],
    [['取消'], undefined],
  ])('after the taps %j, returns %j without a success message', async (taps, expected) => {
    const toast = vi.spyOn(AppHelper, 'toast');
    const choice = open();
    for (const text of taps) await tap(text);
    expect(await choice).toEqual(expected);
    expect(toast).not.toHaveBeenCalled();
  });

  it('returns nothing if the user cancels the question about a proof or the cropping', async () => {
    const choice = open();
    await tap('非自愿');
    await expect.element(page.getByText('否', { exact: true })).toBeVisible();
    await AppHelper.dismissAlertLayer();
    await waitForClosed('ion-alert');
    await tap('非自愿');
    await tap('是');
    await choosePicture('notice.png');
    await tap('取消');
    await waitForClosed('ion-modal');
    await tap('取消');
    expect(await choice).toBeUndefined();
  });

  it('attaches the cropped picture as a JPEG of 600 by 600', async () => {
    const choice = open();
    await tap('非自愿');
    await tap('是');
    await choosePicture('delay.notice.png');
    await tap('旋转');
    await tap('完成');
    const { FileValue = '', ...rest } = (await choice) ?? {};
    const file = await (await fetch(FileValue)).blob();
    const { width, height } = await createImageBitmap(file);
    expect(rest).toEqual({ IsVoluntary: false, FileName: 'delay.notice.jpg' });
    expect([file.type, width, height]).toEqual(['image/jpeg', 600, 600]);
  });
});
