import { Component, EventEmitter, Input, Output } from '@angular/core';
import ellipsisHorizontal from '@icons/ellipsis-horizontal.svg';
import radioButtonOn from '@icons/radio-button-on.svg';
import { addIcons } from '@app/core/icons';
import { localize } from '@app/core/language/text-table';
import { PAGE_CONTROLS } from '../../page-controls';
import { embeddedPageTexts } from '../embedded-page.texts';

addIcons({ ellipsisHorizontal, radioButtonOn });

/** The bar above a framed page. If it is hidden, its close button stays, because iOS has no other way to leave. */
@Component({
  selector: 'app-title-bar',
  templateUrl: './title-bar.component.html',
  styleUrl: './title-bar.component.scss',
  imports: [PAGE_CONTROLS],
})
export class TitleBarComponent {
  @Input() heading = '';
  @Input() isHidden = false;
  @Input() hasDownloads = false;
  @Output() readonly showDownloads = new EventEmitter<void>();
  @Output() readonly more = new EventEmitter<void>();
  @Output() readonly exit = new EventEmitter<void>();

  protected readonly langOpt = localize(embeddedPageTexts);
}
