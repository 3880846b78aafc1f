import { TestBed } from '@angular/core/testing';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { LogService } from '@app/core/log/log.service';
import { networkFailure } from '@testing/fake-api';
import { fakeDialogs } from '@testing/fakes';
import { render } from '@testing/render';
import { VersionRecord } from '../../update.models';
import { APK_URL, RECORD, phoneWithOffer } from '../../update.testing';
import { versionOfAddress } from '../../versions';
import { AppUpdateComponent } from './app-update.component';

const HOT = '是否立即更新重要基础数据？';
const PACKAGE = '应用有升级更新，是否立即升级更新？';
const INSTALL = 'App 下载完毕，立即安装更新？';
const TO_STORE = 'ios 更新需要跳转到 App Store，现在跳转更新？';
const COMPEL = '请您及时更新app';
const STORE = 'https://apps.apple.com/cn/app/id7';
const APK = 'update/1_3_0.apk';

const NEW = { Version: '1.3.0' };
const MUST = { Ignore: false };
const withoutHcp = () => vi.stubGlobal('hcp', undefined);
const NOTHING = {
  alerts: [] as string[],
  toasts: [] as string[],
  handedOver: [] as string[],
  downloads: 0,
  logged: 0,
  running: '',
  stored: '',
  isCovered: false,
};

interface Case {
  record?: VersionRecord;
  agent?: string;
  answers?: boolean[];
  prepare?(setting: ReturnType<typeof phoneWithOffer>): unknown;
}

/** Returns the effects of the start and of the next two checks. */
async function run({ record, agent, answers = [], prepare }: Case): Promise<typeof NOTHING> {
  const setting = phoneWithOffer(record, agent);
  const { alerts, toasts } = fakeDialogs(...answers);
  vi.spyOn(AppHelper, 'getAppStoreAppId').mockReturnValue('id7');
  const log = vi.spyOn(TestBed.inject(LogService), 'addException').mockReturnValue();
  prepare?.(setting);
  const { component } = render(AppUpdateComponent);
  const checks = vi.spyOn(component, 'checkVersion');
  await component.start();
  for (let check = 0; check < 2; check++) {
    await vi.advanceTimersByTimeAsync(5000);
    await checks.mock.results.at(-1)?.value;
  }
  const { phone, downloads } = setting;
  return {
    ...{ alerts, toasts, handedOver: phone.handedOver, downloads: downloads.length, logged: log.mock.calls.length },
    ...{ running: versionOfAddress(phone.address), stored: AppHelper.getHcpVersion() },
    isCovered: component.forceUpdate,
  };
}

describe('AppUpdateComponent', () => {
  it.each<[string, Case, Partial<typeof NOTHING>]>([
    [
      'opens an accepted hot update',
      { record: { UpdateDescriptions: ['甲', '乙'] } },
      { alerts: ['甲;乙'], downloads: 1, running: '1.2.5', stored: '1.2.5' },
    ],
    [
      'downloads a declined hot update for the next start',
      { record: { UpdateDescriptions: [''] }, answers: [false] },
      { alerts: [HOT], downloads: 1, stored: '1.2.5' },
    ],
    [
      'opens a mandatory hot update without asking',
      { record: MUST },
      { downloads: 1, running: '1.2.5', stored: '1.2.5' },
    ],
    [
      'does not offer a hot update that is in use',
      { prepare: () => AppHelper.setHcpVersion('1.2.5') },
      { stored: '1.2.5' },
    ],
    [
      'retries a failed hot update once without asking',
      { record: { Md5: '' } },
      { alerts: [HOT], downloads: 2, logged: 2 },
    ],
    [
      'shows that a mandatory hot update has failed, and then lets the user continue',
      { record: { ...MUST, Md5: '' } },
      { alerts: ['更新失败', '更新失败'], downloads: 2, logged: 2 },
    ],
    ['skips hot updates if they are disabled', { record: { ...MUST, EnabledHcpUpdate: false } }, {}],
    ['skips package updates if they are disabled', { record: { ...NEW, ...MUST, EnabledAppUpdate: false } }, {}],
    [
      'treats the text "false" as disabled',
      { record: { ...MUST, EnabledHcpUpdate: 'false' as unknown as boolean } },
      {},
    ],
    ['ignores an empty version', { record: { ...MUST, Version: '' } }, {}],
    ['does nothing without a version record', { prepare: ({ api }) => (api.methods[RECORD] = networkFailure) }, {}],
    ['does not download a declined package', { record: NEW, answers: [false] }, { alerts: [PACKAGE] }],
    ['installs an accepted package', { record: NEW }, { alerts: [PACKAGE, INSTALL], downloads: 1, handedOver: [APK] }],
    [
      'installs a package that is already downloaded',
      { record: NEW, prepare: ({ phone }) => phone.put(APK, 'package') },
      { alerts: [PACKAGE, INSTALL], handedOver: [APK] },
    ],
    [
      'shows a failed download',
      { record: { ...NEW, ApkDownloadUrl: 'intent://a.apk' } },
      { alerts: [PACKAGE], toasts: ['下载失败'] },
    ],
    [
      'only logs a damaged package',
      { record: { ...NEW, ApkMd5: 'abc' } },
      { alerts: [PACKAGE], downloads: 1, logged: 1 },
    ],
    [
      'shows that a mandatory package is damaged, and keeps the app blocked',
      { record: { ...NEW, ...MUST, ApkMd5: undefined } },
      {
        ...{ alerts: ['更新失败，文件已损坏', COMPEL, COMPEL], handedOver: [APK_URL, APK_URL] },
        ...{ downloads: 1, logged: 1, isCovered: true },
      },
    ],
    [
      'does not force an update to a package without an address',
      { record: { ...NEW, ...MUST, ApkDownloadUrl: '' } },
      { toasts: ['下载失败'] },
    ],
    [
      'asks only once about a package that can only be downloaded in the browser',
      { record: { ...NEW, DownloadUrl: '' } },
      { alerts: [PACKAGE], handedOver: [APK_URL] },
    ],
    ['downloads no hot update if the plugin that opens it is missing', { record: MUST, prepare: withoutHcp }, {}],
    [
      'opens a package in the browser if the plugin that installs it is missing',
      { record: NEW, prepare: withoutHcp },
      { alerts: [PACKAGE], handedOver: [APK_URL] },
    ],
    [
      'opens the App Store, even if the app ID has no letters in front',
      { record: NEW, agent: 'iPhone', prepare: () => vi.spyOn(AppHelper, 'getAppStoreAppId').mockReturnValue('7') },
      { alerts: [PACKAGE, TO_STORE], handedOver: [STORE] },
    ],
    [
      'offers no package on an iPhone if the app has no App Store ID',
      {
        record: { ...NEW, ...MUST },
        agent: 'iPhone',
        prepare: () => vi.spyOn(AppHelper, 'getAppStoreAppId').mockReturnValue(''),
      },
      {},
    ],
    [
      'asks again for a mandatory update in the App Store',
      { record: { ...NEW, ...MUST }, agent: 'iPhone', answers: [false] },
      { alerts: [TO_STORE, COMPEL, COMPEL], handedOver: [STORE, STORE], isCovered: true },
    ],
  ])('%s', async (_, given, expected) => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    expect(await run(given)).toEqual({ ...NOTHING, ...expected });
  });

  it('removes old and damaged packages, but no version directory', async () => {
    const { phone } = phoneWithOffer({ ...NEW, ApkMd5: 'abc' });
    fakeDialogs();
    ['update/1_2_0.apk', 'update/www_1_2_5/www/index.html'].forEach((path) => phone.put(path, 'old'));
    await render(AppUpdateComponent).component.start();
    expect([...phone.files.keys()]).toEqual(['update/www_1_2_5/www/index.html']);
  });

  it('shows the progress that a plugin reports, but no percentage if the total is unknown', async () => {
    const { phone } = phoneWithOffer(MUST);
    const unzip = vi.spyOn(phone.plugins.zip, 'unzip').mockResolvedValue();
    const { component, element } = render(AppUpdateComponent);
    void component.start();
    const [, , , report] = await vi.waitUntil(() => unzip.mock.lastCall);
    report({ loaded: 1, total: 3 });
    await expect.poll(() => element.textContent).toBe('正在初始化...33.33%');
    report({ loaded: 1, total: 0 });
    await expect.poll(() => element.textContent).toBe('正在初始化...');
  });
});
