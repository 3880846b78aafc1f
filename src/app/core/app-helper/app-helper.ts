import * as appPackage from './app-package';
import * as cookies from './cookies';
import * as dates from './dates';
import * as dialogs from './dialogs';
import * as events from './events';
import * as handOver from './hand-over';
import * as holderSetters from './holder-setters';
import { holders } from './holders';
import * as identifiers from './identifiers';
import * as images from './images';
import * as inAppBrowsers from './in-app-browsers';
import * as links from './links';
import * as localStore from './local-store';
import * as money from './money';
import * as partnerApps from './partner-apps';
import * as platform from './platform';
import * as serverAddress from './server-address';
import * as startLink from './start-link';
import * as style from './style';
import * as ticket from './ticket';
import * as unsignedRequest from './unsigned-request';

/** The helpers that every page reaches without injection: a front over the files beside it, which never import it. */
export const AppHelper = Object.assign(holders, {
  ...appPackage,
  ...cookies,
  ...dates,
  ...dialogs,
  ...events,
  ...handOver,
  ...holderSetters,
  ...identifiers,
  ...images,
  ...inAppBrowsers,
  ...links,
  ...localStore,
  ...money,
  ...partnerApps,
  ...platform,
  ...serverAddress,
  ...startLink,
  ...style,
  ...ticket,
  ...unsignedRequest,
});
