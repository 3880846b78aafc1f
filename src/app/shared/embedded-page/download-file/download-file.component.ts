import { Component, Input, inject } from '@angular/core';
import { IonProgressBar } from '@ionic/angular/ion-progress-bar';
import documentTextOutline from '@icons/document-text-outline.svg';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { addIcons } from '@app/core/icons';
import { localize } from '@app/core/language/text-table';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { decode } from '@app/core/routing/paths';
import { shellPlugin } from '@app/core/shell';
import { PAGE_CONTROLS } from '../../page-controls';
import { ImageViewer } from '../../pictures/image-viewer';
import { DownloadItem, getMimetypes } from '../download-item';
import { embeddedPageTexts } from '../embedded-page.texts';
import { isImage } from '../frame-address';

addIcons({ documentTextOutline });

/** Lists what framed pages asked the app to download, and opens a finished file with the phone's apps. */
@Component({
  selector: 'app-download-file',
  templateUrl: './download-file.component.html',
  styleUrl: './download-file.component.scss',
  imports: [PAGE_CONTROLS, IonProgressBar],
})
export class DownloadFileComponent {
  @Input() downloadItems: DownloadItem[] = [];
  @Input() restart?: (item: DownloadItem) => void;

  protected readonly langOpt = localize(embeddedPageTexts);
  private readonly overlay = injectOwnOverlay();
  private readonly imageViewer = inject(ImageViewer);

  protected readonly back = () => this.overlay.close();

  protected async onOpenFile(item: DownloadItem): Promise<unknown> {
    if (isImage(item.url) && (item.isCompleted || item.isLeftToBrowser)) {
      return this.imageViewer.openImages([item.url], 0);
    }
    if (item.failure || item.isLeftToBrowser) return this.restart?.(item);
    return item.filePath && this.openWithApp(decode(item.filePath), item.url);
  }

  private async openWithApp(path: string, url: string): Promise<void> {
    const tellFailure = () => AppHelper.toast(this.langOpt.cannotOpen, 2000);
    const opener = await shellPlugin('fileOpener');
    if (!opener) return tellFailure();
    await opener.showOpenWithDialog(path, getMimetypes(path, url)).catch(tellFailure);
  }
}
