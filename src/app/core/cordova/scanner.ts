import { firstOf } from '../async/timers';
import { LanguageHelper } from '../language/language-helper';
import { Done, Failed, QrScannerPlugin, promised } from '../shell';

export type PublicScanner = Record<keyof QrScannerPlugin, (answer: (first: unknown, second?: unknown) => void) => void>;

/** For an answer that never comes. */
const PATIENCE = 1000;

let lastAnswer: Promise<unknown> = Promise.resolve();

const hasCode = (value: unknown) => typeof value === 'object' && !!value && 'code' in value;

/** The plugin's script makes the whole page transparent, a moment after its answer too, and leaves it so. */
const restoreColours = () =>
  setTimeout(() => {
    for (const { style } of [document.documentElement, document.body]) style.backgroundColor = '';
  }, 10);

export function scannerPlugin(scanner: PublicScanner): QrScannerPlugin {
  /** Some commands call back with an error, or null before the result, others with the result alone. Only errors have a code. */
  const send = (name: keyof QrScannerPlugin) =>
    promised<unknown>((done, failed) =>
      scanner[name]((first, second) =>
        hasCode(first) ? failed(LanguageHelper.getJSSDKScanErrorTip()) : done(first ?? second),
      ),
    );

  // Android gives each command a thread of its own: sent at once, the second may be carried out first.
  const inTurn = (name: keyof QrScannerPlugin) => (done: Done<unknown>, failed: Failed) => {
    const answer = lastAnswer.then(() => send(name));
    answer.then(done, failed);
    // A scan may take minutes.
    if (name !== 'scan') lastAnswer = firstOf(answer, PATIENCE, () => undefined).catch(() => undefined);
  };

  const names = Object.keys(scanner) as (keyof QrScannerPlugin)[];
  const commands = Object.fromEntries(names.map((name) => [name, inTurn(name)])) as unknown as QrScannerPlugin;
  return {
    ...commands,
    // Whoever refused the camera and has allowed it since is still called unauthorised.
    prepare: (done, failed) => commands.prepare((status) => done({ ...status, authorized: true }), failed),
    // The plugin's own `cancelScan` leaves an iPhone's camera on, and on Android its last picture behind the clock.
    cancelScan: (done, failed) =>
      commands.destroy((status) => {
        restoreColours();
        done(status);
      }, failed),
  };
}
