import { Component } from '@angular/core';
import { RoomFactsComponent } from '../../components/room-facts/room-facts.component';
import { RoomDetailBasePage } from './room-detail.base';

@Component({
  selector: 'app-room-detail_en',
  template: '<app-room-facts [info]="info" titleEnd="Details" [isBrief]="true" />',
  imports: [RoomFactsComponent],
})
export class RoomDetailEnPage extends RoomDetailBasePage {}
