package com.lantu.shell;

import android.content.res.Configuration;
import android.webkit.WebView;
import org.apache.cordova.CordovaPlugin;

/** A web view reads the phone's letter size only at its start, and `mend-android.js` keeps the page alive when it changes. */
public class TextSize extends CordovaPlugin {
  @Override
  public void onConfigurationChanged(Configuration configuration) {
    ((WebView) webView.getView()).getSettings().setTextZoom(Math.round(100 * configuration.fontScale));
  }
}
