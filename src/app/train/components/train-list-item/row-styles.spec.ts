import { render } from '@testing/render';
import { TrainEntity, TrainSeatType } from '../../train.models';
import { baseRow, defaultRow, englishRow } from './row-styles';
import { TrainListItemDfComponent } from './train-list-item.component';

const { NoSeat, HardSeat, HardBerth, SoftBerth, Other } = TrainSeatType;
const styles = [defaultRow, baseRow, englishRow];

it.each([
  ['for a class that is sold out', 0, true],
  ['for the only class left at that price', '3', false],
])('a row greys its price %s', (_, Count, isGrey) => {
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
  ])('tells of seat type %s with %s tickets', (SeatType, Count, texts) => {
    expect(styles.map((style) => style.stripCount({ SeatType, Count }))).toEqual(texts);
  });

  it.each([
    ['5h18m', ['5时18分', '5时18分', '5h18m']],
    ['5时18分', ['5时18分', '5时18分', '5h18m']],
  ])('tells how long a chosen train takes: %s', (name, texts) => {
    expect(styles.map((style) => style.travelTime(name, true))).toEqual(texts);
  });

  it.each([true, false])('names a ticket without a seat so that English readers know it (chosen: %s)', (isChosen) => {
    expect(englishRow.seatName('无座', isChosen)).toBe('Standing');
  });

  it.each([
    [{ SeatType: HardBerth }, [true, true, false]],
    [{ SeatType: SoftBerth }, [true, false, false]],
    [{ SeatType: Other, SeatTypeName: '包厢卧' }, [true, false, false]],
    [{ SeatType: HardSeat }, [false, false, false]],
  ])('warns that the price of %j is only the least', (seat, warnings) => {
    expect(styles.map((style) => style.showSeatTip(seat))).toEqual(warnings);
  });
});
