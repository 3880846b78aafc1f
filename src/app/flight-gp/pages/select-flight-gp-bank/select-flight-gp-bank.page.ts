import { Component } from '@angular/core';
import { SelectCardBinsComponent } from '../../components/select-card-bins/select-card-bins.component';
import { CardBinEntity } from '../../passengers/passenger.models';

/** The bank picker as a page. No form waits for the chosen bank, so it is only logged. */
@Component({
  selector: 'app-select-flight-gp-bank',
  template: '<app-select-card-bins [take]="logBank" [backFn]="undefined" />',
  imports: [SelectCardBinsComponent],
})
export class SelectFlightGpBankPage {
  protected readonly logBank = ({ Name }: CardBinEntity) => console.debug('所选的发卡行:', Name);
}
