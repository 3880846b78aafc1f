import { Component } from '@angular/core';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { CredentialPipe } from '@app/tmc/credential.pipe';
import { SelectedTripInfoBasePage } from './selected-trip-info.base';
import { selectedTripTexts } from './selected-trip-info.texts';

@Component({
  selector: 'app-selected-trip-info',
  templateUrl: './selected-trip-info.page.html',
  styleUrl: './selected-trip-info.page.scss',
  imports: [PAGE_CONTROLS, CredentialPipe],
})
export class SelectedTripInfoPage extends SelectedTripInfoBasePage {
  protected readonly langOpt = selectedTripTexts.chinese;
  protected readonly bookingPath = 'international-flight-book';
}
