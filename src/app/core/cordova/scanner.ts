import { withTimeout } from '../async/timers';
import { LanguageHelper } from '../language/language-helper';
import { Done, Failed, QrScannerPlugin, fromCallbacks } from '../shell';

export type PublicScanner = Record<keyof QrScannerPlugin, (answer: (first: unknown, second?: unknown) => void) => void>;

/** How long to wait for an answer that may never come. */
const PATIENCE = 1000;

let lastAnswer: Promise<unknown> = Promise.resolve();

const hasCode = (value: unknown) => typeof value === 'object' && !!value && 'code' in value;

/** The plugin makes the whole page transparent, also a moment after its answer, and never restores the colours. */
const restoreColours = () =>
  setTimeout(() => {
    for (const { style } of [document.documentElement, document.body]) style.backgroundColor = '';
  }, 10);

export function scannerPlugin(scanner: PublicScanner): QrScannerPlugin {
  /** Some commands call back with an error, or with null and the result, others with only the result. Only errors have a code. */
  const send = (name: keyof QrScannerPlugin) =>
    fromCallbacks<unknown>((done, failed) =>
      scanner[name]((first, second) =>
        hasCode(first) ? failed(LanguageHelper.getJSSDKScanErrorTip()) : done(first ?? second),
      ),
    );

  // Android runs each command in its own thread. If two are sent at once, the second one may run first.
  const inTurn = (name: keyof QrScannerPlugin) => (done: Done<unknown>, failed: Failed) => {
    const answer = lastAnswer.then(() => send(name));
    answer.then(done, failed);
    // The next commands don't wait for a scan, which may take minutes.
    if (name !== 'scan') lastAnswer = withTimeout(answer, PATIENCE, () => undefined).catch(() => undefined);
  };

  const names = Object.keys(scanner) as (keyof QrScannerPlugin)[];
  const commands = Object.fromEntries(names.map((name) => [name, inTurn(name)])) as unknown as QrScannerPlugin;
  return {
    ...commands,
    // If the user has first refused the camera and then allowed it, the plugin still reports `authorized: false`.
    prepare: (done, failed) => commands.prepare((status) => done({ ...status, authorized: true }), failed),
    // After the plugin's own `cancelScan`, an iPhone's camera stays on, and Android keeps the last picture behind the clock.
    cancelScan: (done, failed) =>
      commands.destroy((status) => {
        restoreColours();
        done(status);
      }, failed),
  };
}
