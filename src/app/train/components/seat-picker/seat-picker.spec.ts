import { TestBed } from '@angular/core/testing';
import { TrainSeatType } from '../../train.models';
import { SeatPickerDfComponent } from './seat-picker.component';

function picker(SeatType: TrainSeatType, chosen = '') {
  const fixture = TestBed.createComponent(SeatPickerDfComponent);
  fixture.componentRef.setInput('selectdSeat', { SeatType });
  fixture.componentRef.setInput('selectSeatLocation', chosen);
  const told: string[] = [];
  fixture.componentInstance.seatPicker.subscribe((letter) => told.push(letter));
  fixture.detectChanges();
  const host: HTMLElement = fixture.nativeElement;
  const letters = (selector: string) => [...host.querySelectorAll(selector)].map((one) => one.textContent).join('');
  const tap = (letter: string) => {
    [...host.querySelectorAll('b')].find((one) => one.textContent === letter)?.click();
    fixture.detectChanges();
    return letters('[aria-pressed=true]');
  };
  return { letters, tap, told };
}

describe('the seat picker', () => {
  it.each([
    [TrainSeatType.SecondClassSeat, 'ABCDF', 'B'],
    [TrainSeatType.FirstClassSeat, 'ACDF', ''],
    [TrainSeatType.BusinessSeat, 'ACF', ''],
    [TrainSeatType.HardBerth, '', ''],
  ])('for seat type %i, offers the places "%s"', (type, offered, shownAsChosen) => {
    const { letters, told } = picker(type, 'B');
    expect([letters('button'), letters('[aria-pressed=true]'), told]).toEqual([offered, shownAsChosen, []]);
  });

  it('selects another seat on a tap, and clears it on a second tap', () => {
    const { tap, told } = picker(TrainSeatType.SecondClassSeat, 'A');
    expect([tap('F'), tap('F'), tap('C')]).toEqual(['F', '', 'C']);
    expect(told).toEqual(['F', '', 'C']);
  });
});
