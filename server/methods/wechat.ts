import { createHash } from 'node:crypto';
import { Methods, openMethod, refuse } from '../protocol';
import { worldPart } from '../world/world';

/** The reports of the mini program, by the key of its step. */
export const miniProgramSteps = worldPart(() => new Map<string, string>());

export const wechatMethods: Methods = {
  '/home/wechatjssdk': openMethod<{ Url: string }>(
    ({ data }) => ({
      appid: 'wx-lantu-demo',
      timestamp: Math.floor(Date.now() / 1000),
      noncestr: 'demo-nonce',
      signature: createHash('sha1').update(Buffer.from(data.Url, 'base64')).digest('hex'),
    }),
    { isSigned: false },
  ),

  '/home/checkstep': openMethod(({ fields, world }) => miniProgramSteps(world).get(fields['key']) ?? refuse(), {
    isSigned: false,
  }),
};
