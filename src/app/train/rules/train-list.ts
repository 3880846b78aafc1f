import { TrainEntity, TrainFilterCondition, TrainFilterItem } from '../train.models';
import { isOnSale, seatsByPrice } from './train-offers';

/** One train can be listed twice, for two stations of a city. */
export const trainKey = ({ TrainCode, FromStationCode, ToStationCode }: TrainEntity) =>
  [TrainCode, FromStationCode, ToStationCode].join();

export function isFiltered(condition: TrainFilterCondition): boolean {
  const { isOnlyHasSeat, trainTypes, departureStations, arrivalStations, departureTimeSpan: hours } = condition;
  const hasTicks = [trainTypes, departureStations, arrivalStations].some((ticked) => ticked?.length);
  return !!isOnlyHasSeat || hasTicks || hours.lower > 0 || hours.upper < 24;
}

const isAmong = (ticked: readonly TrainFilterItem[] | undefined, value?: string | number) =>
  !ticked?.length || ticked.some(({ id }) => id === String(value));

function leavesWithin(
  { StartShortTime = '' }: TrainEntity,
  { lower, upper }: TrainFilterCondition['departureTimeSpan'],
) {
  const [hour, minute = 0] = StartShortTime.split(':').map(Number);
  const time = hour + minute / 60;
  return lower <= time && time <= upper;
}

export function filterTrains(trains: readonly TrainEntity[], condition: TrainFilterCondition): TrainEntity[] {
  return trains.filter(
    (train) =>
      isAmong(condition.trainTypes, train.TrainType) &&
      leavesWithin(train, condition.departureTimeSpan) &&
      isAmong(condition.departureStations, train.FromStationCode) &&
      isAmong(condition.arrivalStations, train.ToStationCode) &&
      (!condition.isOnlyHasSeat || train.Seats?.some(isOnSale)),
  );
}

const SORT_KEYS = {
  time: (train: TrainEntity) => train.StartTimeStamp ?? 0,
  price: (train: TrainEntity) => Number(seatsByPrice(train).at(0)?.SalesPrice) || 0,
};

/** Trains with the same value keep their order in both directions. */
export function sortTrains(trains: readonly TrainEntity[], by: 'time' | 'price', isRising: boolean): TrainEntity[] {
  return trains
    .map((train) => ({ train, key: SORT_KEYS[by](train) }))
    .sort((a, b) => (isRising ? a.key - b.key : b.key - a.key))
    .map(({ train }) => train);
}

/** One choice for each kind of train, named after the first of its kind: "G-高铁". */
export function initTrainTypes(trains: readonly TrainEntity[]): TrainFilterItem[] {
  const choices = new Map<string, TrainFilterItem>();
  for (const { TrainType, TrainCode, TrainTypeName } of trains) {
    const id = String(TrainType);
    const label = [TrainCode?.replace(/\d/g, ''), TrainTypeName].filter(Boolean).join('-');
    if (label && !choices.has(id)) choices.set(id, { id, label, isChecked: false });
  }
  return [...choices.values()];
}
