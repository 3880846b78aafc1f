import { Done, Failed, QrScannerPlugin } from '../shell';

export type PublicScanner = Record<keyof QrScannerPlugin, (done: (first: unknown, second?: unknown) => void) => void>;

const COMMANDS: (keyof QrScannerPlugin)[] = [
  'prepare',
  'getStatus',
  'openSettings',
  'show',
  'hide',
  'cancelScan',
  'pausePreview',
  'resumePreview',
  'enableLight',
  'disableLight',
  'destroy',
  'scan',
];

const hasCode = (value: unknown) => typeof value === 'object' && !!value && 'code' in value;

/** Some commands tell an error before their result, the others the result alone. Only errors have a code. */
export function scannerPlugin(scanner: PublicScanner): QrScannerPlugin {
  const commands = COMMANDS.map((name) => [
    name,
    (done: Done<unknown>, failed: Failed) =>
      scanner[name]((first, second) => (hasCode(first) ? failed(first) : done(first ?? second))),
  ]);
  return Object.fromEntries(commands);
}
