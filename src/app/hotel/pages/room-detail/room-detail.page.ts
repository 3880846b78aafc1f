import { Component } from '@angular/core';
import { RoomFactsComponent } from '../../components/room-facts/room-facts.component';
import { RoomDetailBasePage } from './room-detail.base';

@Component({
  selector: 'app-room-detail',
  template: '<app-room-facts [info]="info" />',
  imports: [RoomFactsComponent],
})
export class RoomDetailPage extends RoomDetailBasePage {}
