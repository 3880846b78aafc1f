import { Component, OnInit, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFab } from '@ionic/angular/ion-fab';
import { IonFabButton } from '@ionic/angular/ion-fab-button';
import arrowBack from '@icons/arrow-back.svg';
import { firstValueFrom } from 'rxjs';
import { PagedList } from '@app/core/async/paged-list';
import { ConfigEntity, ConfigService } from '@app/core/config/config.service';
import { IonIcon, addIcons } from '@app/core/icons';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { PagedListStatusComponent } from '../../components/paged-list-status/paged-list-status.component';
import { LazyLoadDirective } from '../lazy-load.directive';
import { GalleryImage, GalleryService } from './gallery.service';

addIcons({ arrowBack });

export function groupByDate(images: readonly GalleryImage[]): { date: string; datas: GalleryImage[] }[] {
  const groups = new Map<string, GalleryImage[]>();
  for (const image of images) {
    const date = (image.InsertTime ?? '').replace(/^(\d+)-(\d+)-(\d+).*/, '$1年$2月$3日');
    groups.set(date, [...(groups.get(date) ?? []), image]);
  }
  return Array.from(groups, ([date, datas]) => ({ date, datas }));
}

/** The library by day of upload. It closes with the address of the tapped picture, or with nothing. */
@Component({
  selector: 'app-photo-gallary',
  templateUrl: './photo-gallery.component.html',
  styleUrl: './photo-gallery.component.scss',
  imports: [IonContent, IonFab, IonFabButton, IonIcon, LazyLoadDirective, PagedListStatusComponent],
})
export class PhotoGalleryComponent implements OnInit {
  private readonly galleryService = inject(GalleryService);
  private readonly configService = inject(ConfigService);
  protected readonly overlay = injectOwnOverlay<string>();
  protected readonly list = new PagedList((pageIndex) => firstValueFrom(this.galleryService.getGalleryList(pageIndex)));
  protected config?: ConfigEntity;
  private grouped = { images: this.list.items, groups: groupByDate([]) };

  protected get gallaeries() {
    const images = this.list.items;
    if (images !== this.grouped.images) this.grouped = { images, groups: groupByDate(images) };
    return this.grouped.groups;
  }

  ngOnInit(): void {
    void this.configService.getConfigAsync().then((config) => (this.config = config));
    void this.list.reload();
  }
}
