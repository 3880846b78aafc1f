const { readFileSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');

/** The scanner was written for an older Cordova: four of its lines don't compile any more. */
module.exports = ({ opts }) => {
  const file = join(opts.projectRoot, 'platforms/ios/App/Plugins/cordova-plugin-qrscanner-11/QRScanner.swift');
  const source = readFileSync(file, 'utf8')
    .replace('import AVFoundation', '$&\nimport WebKit')
    .replaceAll('self.webView?.scrollView', '(self.webView as? WKWebView)?.scrollView')
    .replace('messageAs: found.stringValue)', 'messageAs: found.stringValue!)')
    .replace('nextScanningCommand?.callbackId!', 'nextScanningCommand!.callbackId');
  writeFileSync(file, source);
};
