import { Component } from '@angular/core';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { CredentialPipe } from '@app/tmc/credential.pipe';
import { SelectedTripInfoBasePage } from './selected-trip-info.base';
import { selectedTripTexts } from './selected-trip-info.texts';

@Component({
  selector: 'app-selected-trip-info_en',
  templateUrl: './selected-trip-info.page.html',
  styleUrl: './selected-trip-info.page.scss',
  imports: [PAGE_CONTROLS, CredentialPipe],
})
export class SelectedTripInfoEnPage extends SelectedTripInfoBasePage {
  protected readonly langOpt = selectedTripTexts.english;
  protected readonly bookingPath = 'flight-ticket-reserve_en';
}
