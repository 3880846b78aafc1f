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
      'loads a declined one for the next start',
      { record: { UpdateDescriptions: [''] }, answers: [false] },
      { alerts: [HOT], downloads: 1, stored: '1.2.5' },
    ],
    ['opens a compulsory one unasked', { record: MUST }, { downloads: 1, running: '1.2.5', stored: '1.2.5' }],
    ['offers none that is in use', { prepare: () => AppHelper.setHcpVersion('1.2.5') }, { stored: '1.2.5' }],
    ['tries a failed one once more, unasked', { record: { Md5: '' } }, { alerts: [HOT], downloads: 2, logged: 2 }],
    [
      'tells of a compulsory one that fails, and then lets the app run',
      { record: { ...MUST, Md5: '' } },
      { alerts: ['更新失败', '更新失败'], downloads: 2, logged: 2 },
    ],
    ['obeys the hot switch', { record: { ...MUST, EnabledHcpUpdate: false } }, {}],
    ['obeys the package switch', { record: { ...NEW, ...MUST, EnabledAppUpdate: false } }, {}],
    [
      'takes a switch that comes as the text "false" for off',
      { record: { ...MUST, EnabledHcpUpdate: 'false' as unknown as boolean } },
      {},
    ],
    ['passes over an empty version', { record: { ...MUST, Version: '' } }, {}],
    ['does nothing without a record', { prepare: ({ api }) => (api.methods[RECORD] = networkFailure) }, {}],
    ['leaves a declined package alone', { record: NEW, answers: [false] }, { alerts: [PACKAGE] }],
    ['installs an accepted one', { record: NEW }, { alerts: [PACKAGE, INSTALL], downloads: 1, handedOver: [APK] }],
    [
      'takes the one that an earlier run has fetched',
      { record: NEW, prepare: ({ phone }) => phone.put(APK, 'package') },
      { alerts: [PACKAGE, INSTALL], handedOver: [APK] },
    ],
    [
      'shows a failed download',
      { record: { ...NEW, ApkDownloadUrl: 'intent://a.apk' } },
      { alerts: [PACKAGE], toasts: ['下载失败'] },
    ],
    ['only logs a damaged one', { record: { ...NEW, ApkMd5: 'abc' } }, { alerts: [PACKAGE], downloads: 1, logged: 1 }],
    [
      'tells of a damaged compulsory one, and keeps the app covered',
      { record: { ...NEW, ...MUST, ApkMd5: undefined } },
      {
        ...{ alerts: ['更新失败，文件已损坏', COMPEL, COMPEL], handedOver: [APK_URL, APK_URL] },
        ...{ downloads: 1, logged: 1, isCovered: true },
      },
    ],
    [
      'compels nobody to a package without an address',
      { record: { ...NEW, ...MUST, ApkDownloadUrl: '' } },
      { toasts: ['下载失败'] },
    ],
    [
      'asks once about a package that the start could not offer',
      { record: { ...NEW, DownloadUrl: '' } },
      { alerts: [PACKAGE], handedOver: [APK_URL] },
    ],
    ['fetches no hot update that nothing could open', { record: MUST, prepare: withoutHcp }, {}],
    [
      'leaves a package to the browser where nothing could install it',
      { record: NEW, prepare: withoutHcp },
      { alerts: [PACKAGE], handedOver: [APK_URL] },
    ],
    [
      'leads to the App Store, also by an id that is given without the letters before it',
      { record: NEW, agent: 'iPhone', prepare: () => vi.spyOn(AppHelper, 'getAppStoreAppId').mockReturnValue('7') },
      { alerts: [PACKAGE, TO_STORE], handedOver: [STORE] },
    ],
    [
      'offers nothing on an iPhone while the app has no page there',
      {
        record: { ...NEW, ...MUST },
        agent: 'iPhone',
        prepare: () => vi.spyOn(AppHelper, 'getAppStoreAppId').mockReturnValue(''),
      },
      {},
    ],
    [
      'insists on the App Store',
      { record: { ...NEW, ...MUST }, agent: 'iPhone', answers: [false] },
      { alerts: [TO_STORE, COMPEL, COMPEL], handedOver: [STORE, STORE], isCovered: true },
    ],
  ])('%s', async (_, given, expected) => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    expect(await run(given)).toEqual({ ...NOTHING, ...expected });
  });

  it('removes former packages and a damaged one, but no version directory', async () => {
    const { phone } = phoneWithOffer({ ...NEW, ApkMd5: 'abc' });
    fakeDialogs();
    ['update/1_2_0.apk', 'update/www_1_2_5/www/index.html'].forEach((path) => phone.put(path, 'old'));
    await render(AppUpdateComponent).component.start();
    expect([...phone.files.keys()]).toEqual(['update/www_1_2_5/www/index.html']);
  });

  it('redraws the progress that a plugin reports, and shows none for an unknown total', async () => {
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
