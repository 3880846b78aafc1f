import type { Params } from '@angular/router';
import { BehaviorSubject, Subject, filter } from 'rxjs';
import { readSession, writeSession } from '../storage/session-store';

export interface RememberedPage {
  path: string;
  queryParams?: Params;
  /** The user and company whose session ended on this page, if known. The page does not open for another user. */
  user?: string;
}

/** Kept over a reload of the login page: the phone may close it while the user looks for a code in another app. */
const INTERRUPTED_PAGE = 'interrupted_page';

let pageAfterAuthorize: RememberedPage = { path: '' };
let routeData: unknown;

/** Saves the page to open after the next login. */
export function setToPageAfterAuthorize(page: RememberedPage): void {
  pageAfterAuthorize = { ...page };
  writeSession(INTERRUPTED_PAGE, page.user ? page : null);
}

/** The page on which a session has ended. Null after the next login. */
export const getInterruptedPage = () => readSession<RememberedPage>(INTERRUPTED_PAGE);

export const getToPageAfterAuthorize = () => pageAfterAuthorize;

/** Deletes the saved page if it belongs to another user. Call this when the user is known. */
export function clearPageOfOtherUser(user: string): void {
  if ((pageAfterAuthorize.user || user) !== user) setToPageAfterAuthorize({ path: '' });
  writeSession(INTERRUPTED_PAGE, null);
}

export function setRouteData(value: unknown): void {
  routeData = value;
}

export const getRouteData = () => routeData;

export const windowMsgSource = new Subject<MessageEvent>();
export const getWindowMsgSource = () => windowMsgSource.pipe(filter(Boolean));

/** The loading state of requests that do not pass through `ApiService`. */
export const loadingSubject = new BehaviorSubject({ isLoading: false, msg: '', method: '' });
