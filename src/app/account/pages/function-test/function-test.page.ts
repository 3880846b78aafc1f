import { JsonPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { AddressComponents, MapPoint } from '@app/core/map/map.models';
import { MapService } from '@app/core/map/map.service';
import { PAGE_CONTROLS } from '@app/shared/page-controls';

/** Tries out the location service on a phone. Reached only by its address. */
@Component({
  selector: 'app-function-test',
  templateUrl: './function-test.page.html',
  styleUrl: '../../account-page.scss',
  imports: [PAGE_CONTROLS, JsonPipe],
})
export class FunctionTestPage {
  private readonly mapService = inject(MapService);

  protected position?: MapPoint;
  protected addressComponents?: AddressComponents;

  protected async onPos(): Promise<void> {
    this.position = (await this.mapService.getMyCurMapPoint().catch(console.error)) ?? this.position;
  }

  protected async onGetInfoByLatlng(): Promise<void> {
    if (!this.position) return;
    const found = await this.mapService.getAddressComponents({ ...this.position }).catch(console.error);
    this.addressComponents = found ?? this.addressComponents;
  }
}
