import { Component, Input } from '@angular/core';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { AddressSource } from '../links/outside-consent';
import { EmbeddedViewComponent } from './embedded-view/embedded-view.component';
import { FrameMessage } from './frame-messages';

/** A web page as a modal; open it with `EmbeddedPages`. */
@Component({
  selector: 'app-open-url',
  template: `
    <app-embedded-view
      [url]="url"
      [namedBy]="namedBy"
      [heading]="title"
      [isHideTitle]="isHideTitle"
      [canReplaceApp]="canReplaceApp"
      (frameMessage)="onMessage?.($event)"
      (exit)="overlay.close($event)"
    />
  `,
  imports: [EmbeddedViewComponent],
})
export class OpenUrlComponent {
  /** No ticket is added: a page that needs one must have it in its address. */
  @Input() url = '';
  @Input() namedBy: AddressSource = 'stranger';
  @Input() title = '';
  @Input() isHideTitle = false;
  /** Only for payment pages, because a bank's page may refuse to run in a frame. Never take this value from a link. */
  @Input() canReplaceApp = false;
  /** The modal does not handle messages itself. The caller that opened it does. */
  @Input() onMessage?: (message: FrameMessage) => void;

  protected readonly overlay = injectOwnOverlay<boolean>();
}
