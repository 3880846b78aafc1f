import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { Overlays } from '@app/core/overlay/overlays';
import { fakeApi, refusal } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { runInZone } from '@testing/render';
import { GetSmsCodeComponent } from './get-sms-code.component';

const SEND = 'TmcApiOrderUrl-Order-SendVerifyOrderHotelSMSCode';

describe("a stay's SMS verification", () => {
  it('requires a mobile number and a code, and lets the user correct a refused number', async () => {
    logInAs();
    const { alerts } = fakeDialogs();
    const api = fakeApi({
      [SEND]: ({ Mobile }: { Mobile: string }) => (Mobile === '1' ? refusal('号码有误') : '已发送'),
    });
    TestBed.tick();
    const entry = runInZone(() => TestBed.inject(Overlays).openPopover(GetSmsCodeComponent, { orderHotelId: 'h' }));

    for (const [mobile, message] of [
      ['', '请输入手机号'],
      ['1', '号码有误'],
      ['13800000000', '已发送'],
    ]) {
      await page.getByPlaceholder('请输入手机号').fill(mobile);
      await page.getByText('获取验证码').click();
      await vi.waitFor(() => expect(alerts.at(-1)).toBe(message));
    }
    await page.getByText('确定').click();
    expect(alerts.at(-1)).toBe('请输入验证码');
    await page.getByPlaceholder('请输入短信验证码').fill('246810');
    await page.getByText('确定').click();

    expect(await entry).toEqual({ mobile: '13800000000', smsCode: '246810' });
    expect(api.sent(SEND)).toEqual(['1', '13800000000'].map((Mobile) => ({ OrderHotelId: 'h', Mobile })));
  });
});
