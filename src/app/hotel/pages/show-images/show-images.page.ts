import { Component } from '@angular/core';
import { PictureViewComponent } from '../../components/picture-view/picture-view.component';
import { ShowImagesBasePage } from './show-images.base';

@Component({
  selector: 'app-show-images',
  template: '<app-picture-view [hotelName]="hotelName" [images]="images" [initPos]="initPos" />',
  imports: [PictureViewComponent],
})
export class ShowImagesPage extends ShowImagesBasePage {}
