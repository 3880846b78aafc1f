import { Component } from '@angular/core';
import { PictureViewComponent } from '../../components/picture-view/picture-view.component';
import { ShowImagesBasePage } from './show-images.base';

@Component({
  selector: 'app-show-images-df',
  template: '<app-picture-view [hotelName]="hotelName" [images]="images" [initPos]="initPos" [isFramed]="true" />',
  imports: [PictureViewComponent],
})
export class ShowImagesDfPage extends ShowImagesBasePage {}
