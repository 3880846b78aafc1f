import { Component, Input } from '@angular/core';
import { textTable, localize } from '@app/core/language/text-table';
import { CredentialsEntity } from '@app/tmc/models/credential.models';
import { Figure } from '../../models/flight.models';

const priceDetailTexts = textTable(
  { to: '到', price: '机票票价：', tax: '税费：', fee: '服务费：', colon: '：', unit: '元' },
  { to: 'to', price: 'Fare:', tax: 'Tax:', fee: 'Service fee:', colon: ':', unit: ' RMB' },
);

export interface PriceInfo {
  /** The passenger entry's id. */
  id: string;
  passengerCredential?: CredentialsEntity;
  from?: string;
  to?: string;
  flightRoutes?: { fromSegment?: { FromCityName?: string }; toSegment?: { ToCityName?: string } }[];
  price?: Figure;
  tax?: Figure;
  insurances?: { name?: string; price?: Figure }[];
}

/** A popover with the costs of each passenger's flights, side by side. */
@Component({
  selector: 'app-price-detail',
  templateUrl: './price-detail.component.html',
  styleUrl: './price-detail.component.scss',
})
export class PriceDetailComponent {
  @Input() priceInfos: PriceInfo[] = [];
  /** Service fees by passenger entry. */
  @Input() fees?: Partial<Record<string, Figure>>;
  protected readonly langOpt = localize(priceDetailTexts);
}
