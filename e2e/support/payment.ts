import { Frame, FrameLocator, Page, expect } from '@playwright/test';
import { miniProgramSteps } from '../../server/methods/wechat';
import { StandInServer } from '../../server/stand-in-server';
import { orderTimings } from '../../server/world/orders';
import { payAtProvider } from '../../server/world/payments';
import { translate } from '../../server/world/translation';
import { tap } from './app';
import { shownFrame } from './gestures';
import { enterShell } from './shell';

/** "late": the money leaves, but the agency hears of it only after `letBankAnswer`, or in its own time. */
export type PayEnding = 'pay' | 'late' | 'fail' | 'cancel';

const cashier: Record<PayEnding, [button: string, result: string]> = {
  pay: ['确认支付', '支付成功'],
  late: ['支付，但银行稍后才通知', '支付已提交，等待银行确认'],
  fail: ['模拟余额不足', '支付失败：余额不足'],
  cancel: ['取消支付', '已取消支付'],
};

const inEitherLanguage = (text: string) => new RegExp(`^(${text}|${translate(text)})$`);

export async function choosePayWay(page: Page, way: string) {
  const picker = page.locator('ion-popover');
  // The payment check comes first, and may take several requests.
  await picker.getByRole('radio', { name: way }).click({ timeout: 20_000 });
  await tap(picker, /^(确定|OK)$/);
}

export async function finishPayment(within: Page | Frame | FrameLocator, ending: PayEnding = 'pay') {
  const [button, result] = cashier[ending].map(inEitherLanguage);
  await within.getByRole('button', { name: button }).click();
  await expect(within.getByRole('heading', { name: result })).toBeVisible();
}

/** Chooses quick pay in the picker, pays, and closes the quick-pay page. */
export async function payByQuickPay(page: Page, ending: PayEnding = 'pay') {
  await choosePayWay(page, '快钱快捷');
  const frame = await shownFrame(page);
  // The toast of an earlier payment may cover the button. Playwright can't see that from inside the frame.
  await expect(page.locator('ion-toast')).toHaveCount(0);
  await finishPayment(frame, ending);
  await page
    .locator('app-open-url')
    .getByRole('button', { name: /^(关闭|Close)$/ })
    .click();
}

/** Chooses a way to pay in the picker, pays on the agency's pay page, and returns to the app. */
export async function payInBrowser(page: Page, way: string, ending: PayEnding = 'pay') {
  await choosePayWay(page, way);
  await finishPayment(page, ending);
  await tap(page, inEitherLanguage('返回商户'));
}

export function letBankAnswer(server: StandInServer) {
  server.world.clockShift += orderTimings(server.world).lateBank;
}

/** Plays the traveller in a payment app: he ends each payment as `ending` says at that moment. A silent app never answers. */
async function simulatePaymentApps(page: Page, server: StandInServer) {
  const apps = { ending: 'pay' as PayEnding, isSilent: false };
  await page.exposeFunction('payInApp', (number: string, stepKey?: string) => {
    if (stepKey) miniProgramSteps(server.world).set(stepKey, 'ended');
    if (apps.ending === 'pay') payAtProvider(server.world, number);
    if (apps.ending === 'late') payAtProvider(server.world, number, true);
    return apps.isSilent ? new Promise<never>(() => undefined) : apps.ending;
  });
  return apps;
}

/** Puts the page into WeChat's browser or its mini program; call it before the app opens. */
export async function installWechat(page: Page, server: StandInServer, place: 'browser' | 'miniprogram') {
  const apps = await simulatePaymentApps(page, server);
  await page.addInitScript((__wxjs_environment) => {
    const payInApp = Reflect.get(window, 'payInApp');
    const wx = {
      config: () => undefined,
      error: () => undefined,
      ready: (handler: () => void) => handler(),
      async chooseWXPay(
        request: { package: string } & Record<'success' | 'fail' | 'cancel', (result: object) => void>,
      ) {
        const ending: PayEnding = await payInApp(request.package.replace('prepay_id=', ''));
        request[ending === 'pay' || ending === 'late' ? 'success' : ending]({ errMsg: `chooseWXPay:${ending}` });
      },
      miniProgram: {
        navigateTo({ url }: { url: string }) {
          const query = new URL(url, location.href).searchParams;
          payInApp(query.get('number'), query.get('key'));
        },
      },
    };
    const userAgent = `MicroMessenger/8.0 ${__wxjs_environment === 'miniprogram' ? 'miniProgram' : ''}`;
    if (!/MicroMessenger/.test(navigator.userAgent))
      Object.defineProperty(navigator, 'userAgent', { value: userAgent });
    Object.assign(window, { wx, __wxjs_environment });
  }, place);
  return apps;
}

/** Puts the page into a shell with both payment apps; call it before the app opens. */
export async function installPaymentApps(page: Page, server: StandInServer, areInstalled = true) {
  const apps = await simulatePaymentApps(page, server);
  await page.addInitScript((answer) => {
    const payInApp = (number: string | null): Promise<PayEnding> => Reflect.get(window, 'payInApp')(number);
    const isInstalled = async () => answer;
    const ali = {
      isAliPayInstalled: isInstalled,
      async pay(orderText: string) {
        const ending = await payInApp(new URLSearchParams(orderText).get('out_trade_no'));
        if (ending === 'cancel') return { resultStatus: '6001', memo: '用户取消' };
        return ending === 'fail' ? { resultStatus: '4000', memo: '余额不足' } : { resultStatus: '9000' };
      },
    };
    const wechat = {
      isWXAppInstalled: isInstalled,
      async pay({ prepayId }: { prepayId: string }) {
        const ending = await payInApp(prepayId);
        if (ending === 'cancel' || ending === 'fail') throw ending === 'cancel' ? '-2,(null)' : '-3,(null)';
      },
    };
    const inAppBrowser = {
      open(address: string) {
        const [opened, events] = [window.open(address), new EventTarget()];
        const watch = setInterval(() => {
          if (!opened?.closed) return;
          clearInterval(watch);
          events.dispatchEvent(new Event('exit'));
        }, 50);
        return Object.assign(events, { close: () => opened?.close() });
      },
    };
    Object.assign(window, { ali, wechat, inAppBrowser });
  }, areInstalled);
  await enterShell(page);
  return apps;
}
