import { Directive, ElementRef, Input, OnChanges, OnDestroy, OnInit, SimpleChanges, inject } from '@angular/core';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { HtmlWithPictures } from './html-with-pictures';
import { LazyLoadService, LazyPicture } from './lazy-load.service';
import { addFade, showPicture } from './picture-element';

/** Shows a picture in an `<img>`, or as the background of any other element, once it comes into view. */
@Directive({ selector: '[lazyLoad], [htmlStr]' })
export class LazyLoadDirective implements OnChanges, OnInit, OnDestroy {
  @Input() lazyLoad?: string | null;
  @Input() defaultImage?: string | null;
  @Input() loadingImage?: string | null;
  /** Without effect: the failover always applies. */
  @Input() recoverImage = true;
  @Input() isPreventBgImage = false;
  /** A tap on a picture that has failed loads it again. */
  @Input() isReload = false;
  /** HTML to show in the element; its pictures load lazily too. */
  @Input() htmlStr?: string | null;
  /** A tap on a picture of `htmlStr` opens them all on the whole screen. */
  @Input() isCanView = false;

  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly lazyLoadService = inject(LazyLoadService);
  private readonly html = new HtmlWithPictures();
  private isTextHost = false;

  private get picture(): LazyPicture {
    return {
      address: this.lazyLoad ?? undefined,
      defaultImage: this.defaultImage ?? undefined,
      loadingImage: this.loadingImage || AppHelper.getDefaultLoadingImage(),
      isPreventBgImage: this.isPreventBgImage,
    };
  }

  private get hasFailed(): boolean {
    return this.element.hasAttribute('loaderror');
  }

  ngOnChanges(changes: SimpleChanges): void {
    if (changes['htmlStr']) this.showHtml();
    if (this.isTextHost) return;
    // The company's default pictures often load late. A picture that is already shown must not flicker then.
    const isShown = this.element.classList.contains('lazyloaded') && !this.hasFailed;
    if (changes['lazyLoad'] || !isShown) this.lazyLoadService.addIO(this.element, this.picture);
  }

  ngOnInit(): void {
    if (this.isTextHost) return;
    if (this.isReload) this.element.addEventListener('click', () => this.onReload());
    addFade(this.element);
    showPicture(this.element, this.picture.loadingImage, this.isPreventBgImage);
  }

  ngOnDestroy(): void {
    this.lazyLoadService.removeIO(this.element);
    this.html.remove();
  }

  load(address = this.picture.address): void {
    this.lazyLoadService.load(this.element, { ...this.picture, address });
  }

  onReload(): void {
    if (this.hasFailed) this.load();
  }

  private showHtml(): void {
    // Without `lazyLoad`, the placeholders are for the pictures in the text, not for the background of the element.
    this.isTextHost = !this.lazyLoad;
    const { defaultImage, loadingImage } = this.picture;
    this.html.appendHtmlStr(this.element, this.htmlStr ?? '', { defaultImage, loadingImage }, this.isCanView);
  }
}
