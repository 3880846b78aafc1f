const { readFileSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');

/** These plugins were written for an older Cordova: some of their lines don't compile any more. */
const MENDS = {
  'cordova-plugin-file/CDVFile.m': (source) =>
    source.replace('NSMutableDictionary *settings = vc.settings', 'NSDictionary *settings = vc.settings'),

  'cordova-plugin-file-transfer/CDVFileTransfer.m': (source) =>
    source.replaceAll('[self.commandDelegate getCommandInstance:@"File"]', '((CDVFile *)$&)'),

  'cordova-plugin-qrscanner-11/QRScanner.swift': (source) =>
    source
      .replace('import AVFoundation', '$&\nimport WebKit')
      .replaceAll('self.webView?.scrollView', '(self.webView as? WKWebView)?.scrollView')
      .replace('messageAs: found.stringValue)', 'messageAs: found.stringValue!)')
      .replace('nextScanningCommand?.callbackId!', 'nextScanningCommand!.callbackId'),
};

module.exports = ({ opts }) => {
  for (const [path, mend] of Object.entries(MENDS)) {
    const file = join(opts.projectRoot, 'platforms/ios/App/Plugins', path);
    writeFileSync(file, mend(readFileSync(file, 'utf8')));
  }
};
