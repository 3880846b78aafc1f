import { refuse } from '../protocol';
import { World, worldPart } from './world';

/** No message leaves this server: every code that it "sends" is this one. */
export const DEMO_SMS_CODE = '123456';

const SEND_INTERVAL = 60;

/** When a code went out, by its purpose and number. */
const sentCodes = worldPart(() => new Map<string, number>());

export function sendCode(world: World, purpose: string, mobile: string | undefined): { SendInterval: number } {
  if (!/^1\d{10}$/.test(mobile ?? '')) refuse('请输入正确的手机号');
  return issueCode(world, purpose, mobile);
}

export function mailCode(world: World, purpose: string, address: string | undefined): { SendInterval: number } {
  if (!/^\S+@\S+\.\S+$/.test(address ?? '')) refuse('请输入正确的邮箱地址');
  return issueCode(world, purpose, address);
}

function issueCode(world: World, purpose: string, receiver: string | undefined) {
  const now = world.now().getTime();
  const sentAt = sentCodes(world).get(`${purpose} ${receiver}`) ?? 0;
  if (now - sentAt < (SEND_INTERVAL - 1) * 1000) refuse('验证码发送过于频繁，请稍后再试');
  sentCodes(world).set(`${purpose} ${receiver}`, now);
  return { SendInterval: SEND_INTERVAL };
}

/** Refuses unless the code was sent for this purpose; a code works once. */
export function redeemCode(world: World, purpose: string, mobile: string | undefined, code: string | undefined): void {
  if (code !== DEMO_SMS_CODE || !sentCodes(world).delete(`${purpose} ${mobile}`)) refuse('验证码错误或已失效');
}
