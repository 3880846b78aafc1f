import { Injectable, NgZone, inject } from '@angular/core';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { Timers } from '@app/core/async/timers';
import { ImageRecoverService } from './image-recover.service';
import { FADE_MS, addVersion, isSamePicture, showFirstWorking, showPicture } from './picture-element';

export interface LazyPicture {
  address?: string;
  defaultImage?: string;
  loadingImage?: string;
  isPreventBgImage?: boolean;
}

const UNOBSERVED_DELAY_MS = 200;

/** Loads pictures when they come into view, with one observer for all and without triggering change detection. */
@Injectable({ providedIn: 'root' })
export class LazyLoadService {
  private readonly imageRecoverService = inject(ImageRecoverService);
  private readonly zone = inject(NgZone);
  private readonly timers = new Timers();
  private readonly waiting = new WeakMap<Element, () => void>();
  private readonly newestLoad = new WeakMap<Element, symbol>();
  private readonly outOfSight = new WeakSet<Element>();
  private observer?: IntersectionObserver;

  /** Loads the picture once its element is seen; without an address, the default picture at once. */
  addIO(element: HTMLElement, picture: LazyPicture): void {
    this.removeIO(element);
    if (!picture.address) return this.load(element, { ...picture, address: picture.defaultImage });
    const start = () => this.load(element, picture);
    this.waiting.set(element, start);
    this.zone.runOutsideAngular(() => {
      const canObserve = typeof IntersectionObserver === 'function';
      if (canObserve) this.observe(element);
      // DingTalk's browser does not report elements that scroll into view.
      if (!canObserve || AppHelper.isDingtalkH5()) {
        this.timers.after(UNOBSERVED_DELAY_MS, () => this.waiting.get(element) === start && start());
      }
    });
  }

  /** Also ignores the result of a pending load, so that a slow old picture cannot replace a newer one. */
  removeIO(element: HTMLElement): void {
    if (this.waiting.delete(element)) this.observer?.unobserve(element);
    this.newestLoad.delete(element);
  }

  load(element: HTMLElement, picture: LazyPicture): void {
    const { address } = picture;
    if (!address) return;
    this.removeIO(element);
    const thisLoad = Symbol();
    this.newestLoad.set(element, thisLoad);
    const isWanted = () => this.newestLoad.get(element) === thisLoad;
    this.zone.runOutsideAngular(() => {
      this.showLoading(element, picture);
      void this.imageRecoverService.recover(
        addVersion(address),
        (workingAddress) => isWanted() && this.showLoaded(element, picture, workingAddress),
        (defaultUrl) => isWanted() && this.showFailed(element, picture, defaultUrl),
      );
    });
  }

  private observe(element: HTMLElement): void {
    this.observer ??= new IntersectionObserver((entries) =>
      entries.forEach(({ isIntersecting, target }) =>
        isIntersecting ? this.waiting.get(target)?.() : this.outOfSight.add(target),
      ),
    );
    this.observer.observe(element);
  }

  private showLoading(element: HTMLElement, { loadingImage, isPreventBgImage }: LazyPicture): void {
    element.onerror = null;
    showPicture(element, loadingImage, isPreventBgImage);
    element.classList.remove('lazyloaded');
    element.classList.add('lazyloading');
    // Pictures do not fade in while the user scrolls: the many repaints would make scrolling slow on weak phones.
    if (this.outOfSight.delete(element)) return;
    element.style.opacity = '0.01';
    this.timers.after(FADE_MS, () => (element.style.opacity = '1'));
  }

  private showLoaded(element: HTMLElement, { defaultImage, isPreventBgImage }: LazyPicture, address: string): void {
    showPicture(element, address, isPreventBgImage);
    element.classList.add('lazyloaded');
    this.finish(element, isSamePicture(address, defaultImage));
  }

  private showFailed(element: HTMLElement, { defaultImage, isPreventBgImage }: LazyPicture, defaultUrl?: string): void {
    if (element instanceof HTMLImageElement) showFirstWorking(element, [defaultImage, defaultUrl]);
    else showPicture(element, defaultImage || defaultUrl || AppHelper.getFailoverDefaultUrl(), isPreventBgImage);
    this.finish(element, true);
  }

  private finish(element: HTMLElement, isSubstitute: boolean): void {
    if (isSubstitute) element.setAttribute('loaderror', 'unloaded');
    else element.removeAttribute('loaderror');
    element.classList.remove('lazyloading');
    element.style.opacity = '1';
  }
}
