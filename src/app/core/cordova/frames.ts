/**
 * An iPhone lets pages in frames call the plugins. So Cordova frames only the hosts that its `config.xml` names there;
 * a shell with a browser of its own may frame them all.
 */
export const framesOnlyOwnHosts = () => window.cordova?.platformId === 'ios' && !Object.hasOwn(window, 'inAppBrowser');
