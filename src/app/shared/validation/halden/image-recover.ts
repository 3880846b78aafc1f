import { FailoverNode, FailoverTable, getNode, nextAddress } from '../../pictures/failover';
import { showPicture } from '../../pictures/picture-element';

/** The failover for plain image elements. It changes their `src` and calls no handlers. */
export class ImageRecover {
  private readonly movedTo = new WeakMap<HTMLImageElement, Set<string>>();

  constructor(readonly Failover: FailoverTable) {}

  Initialize(container: Document | HTMLElement = document): void {
    if (container instanceof HTMLImageElement) return this.BindErrorEvent(container);
    this.LoadImages(container.querySelectorAll('img'));
    if (container instanceof HTMLDivElement) {
      const background = new Image();
      background.onload = () => showPicture(container, background.src);
      this.BindErrorEvent(background);
    }
  }

  LoadImages(images: ArrayLike<HTMLImageElement>): void {
    Array.from(images).forEach((image) => this.BindErrorEvent(image));
  }

  BindErrorEvent(image: HTMLImageElement): void {
    if (image.onerror) return;
    image.onerror = () => this.Replace(image);
    // The image may have failed already. If its address has changed meanwhile, the new host has not failed.
    const { src } = image;
    Object.assign(new Image(), { onerror: () => image.src === src && this.Replace(image), src });
  }

  Replace(image: HTMLImageElement): void {
    const movedTo = this.movedTo.get(image) ?? new Set<string>();
    this.movedTo.set(image, movedTo);
    const next = nextAddress(this.Failover, image.src, movedTo);
    if (next) image.src = next;
  }

  GetNode(address: string): FailoverNode | undefined {
    return getNode(this.Failover, address);
  }
}
