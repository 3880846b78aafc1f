package com.lantu.shell;

import android.content.res.Configuration;
import android.webkit.WebView;
import org.apache.cordova.CordovaPlugin;

/** A web view takes over the phone's letter size only at its start, and the page outlasts a change of it. */
public class TextSize extends CordovaPlugin {
  @Override
  public void onConfigurationChanged(Configuration configuration) {
    ((WebView) webView.getView()).getSettings().setTextZoom(Math.round(100 * configuration.fontScale));
  }
}
