const { readFileSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');

const MENDS = {
  // Chinese stores refuse an app that reads the phone's id before its user has agreed to anything.
  'java/org/apache/cordova/device/Device.java': ['Device.uuid = getUuid();', 'Device.uuid = null;'],
  // Else Android starts the page anew when the phone is unfolded or its letters grow or turn bold, and what was typed is lost.
  'AndroidManifest.xml': ['android:configChanges="', 'android:configChanges="density|fontScale|fontWeightAdjustment|'],
};

module.exports = ({ opts }) => {
  for (const [path, [found, wanted]] of Object.entries(MENDS)) {
    const file = join(opts.projectRoot, 'platforms/android/app/src/main', path);
    const source = readFileSync(file, 'utf8');
    if (source.includes(wanted)) continue;
    // Else the build would pass without the mend.
    if (!source.includes(found)) throw new Error(`${path} has changed. Look at mend-android.js`);
    writeFileSync(file, source.replace(found, wanted));
  }
};
