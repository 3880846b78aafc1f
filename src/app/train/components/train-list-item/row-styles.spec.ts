import { render } from '@testing/render';
import { TrainEntity, TrainSeatType } from '../../train.models';
import { baseRow, defaultRow, englishRow } from './row-styles';
import { TrainListItemDfComponent } from './train-list-item.component';

const { NoSeat, HardSeat, HardBerth, SoftBerth, Other } = TrainSeatType;
const styles = [defaultRow, baseRow, englishRow];

it.each([
  ['greys out a price whose seats are sold out', 0, true],
  ['does not grey out a price while one seat class is still available at it', '3', false],
])('a row %s', (_, Count, isGrey) => {
  const seats = [{ SalesPrice: 642.5 }, { SalesPrice: '642.50', Count }, { SalesPrice: '1030', Count: 5 }];
  const { element } = render(TrainListItemDfComponent, { train: { Seats: seats } as TrainEntity });
  expect(element.querySelector('.ui-price')?.matches('.is-sold-out')).toBe(isGrey);
});

describe("a train's row in the default, base and English style", () => {
  it.each([
    [HardSeat, 19, ['19张', '19张', '19']],
    [HardSeat, '20', ['有票', '有', '20']],
    [HardSeat, undefined, ['无票', '无票', '0']],
    [NoSeat, 5, ['5张票', '5张票', '票']],
    [NoSeat, 20, ['有票', '有票', '票']],
    [NoSeat, 0, ['无票', '无票', '0票']],
  ])('shows the availability of seat type %s with %s tickets', (SeatType, Count, texts) => {
    expect(styles.map((style) => style.stripCount({ SeatType, Count }))).toEqual(texts);
  });

  it.each([
    ['5h18m', ['5时18分', '5时18分', '5h18m']],
    ['5时18分', ['5时18分', '5时18分', '5h18m']],
  ])('shows the travel time of a selected train: %s', (name, texts) => {
    expect(styles.map((style) => style.travelTime(name, true))).toEqual(texts);
  });

  it.each([true, false])('shows a ticket without a seat as "Standing" in English (selected: %s)', (isChosen) => {
    expect(englishRow.seatName('无座', isChosen)).toBe('Standing');
  });

  it.each([
    [{ SeatType: HardBerth }, [true, true, false]],
    [{ SeatType: SoftBerth }, [true, false, false]],
    [{ SeatType: Other, SeatTypeName: '包厢卧' }, [true, false, false]],
    [{ SeatType: HardSeat }, [false, false, false]],
  ])('warns, depending on the style, that the price of %j is a minimum', (seat, warnings) => {
    expect(styles.map((style) => style.showSeatTip(seat))).toEqual(warnings);
  });
});
