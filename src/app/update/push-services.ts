import { AppConfig } from '@app/core/config/app-config';
import { PushPlugin } from '@app/core/shell';

/** The push service of a maker of Android phones. */
export interface MakerPush {
  maker: RegExp;
  PlatformType: string;
  PlatformName: string;
  /** Resolves with the device's token, or undefined if the build has no keys for this service. */
  register(push: PushPlugin): Promise<string | undefined>;
}

// Xiaomi must be last, because its pattern matches the most names.
export const MAKER_PUSHES: MakerPush[] = [
  {
    maker: /vivo/i,
    PlatformType: 'vivo',
    PlatformName: 'vivo',
    async register(push) {
      const { appId, appKey, appSecret } = AppConfig.vivoPush;
      if (!appKey) return undefined;
      push.subscribe();
      return push.registerVivo(appId, appKey, appSecret).finally(() => push.initVivo());
    },
  },
  {
    maker: /oppo/i,
    PlatformType: 'oppo',
    PlatformName: 'oppo',
    async register(push) {
      const { appKey, appSecret } = AppConfig.oppoPush;
      if (!appKey) return undefined;
      push.subscribe();
      return push.registerOppo(appKey, appSecret);
    },
  },
  {
    maker: /huawei|honor/i,
    PlatformType: 'huawei',
    PlatformName: '华为',
    async register(push) {
      const { appId } = AppConfig.hwPush;
      if (!appId) return undefined;
      push.subscribe(appId);
      return push.getHwToken(appId);
    },
  },
  {
    maker: /xiaomi|mi\s|redmi|mix\s/i,
    PlatformType: 'xiaomi',
    PlatformName: '小米',
    async register(push) {
      const { appId, appKey } = AppConfig.miPush;
      if (!appKey) return undefined;
      const token = push.registerMi(appId, appKey);
      push.subscribe();
      return token;
    },
  },
];
