import { TrainStationEntity } from '../../train.models';

/** The stations that a typed text may mean, in the order given. */
export function filterCities(stations: TrainStationEntity[], keyword = ''): TrainStationEntity[] {
  const wanted = keyword.trim().toLowerCase();
  if (!wanted) return stations;
  return stations.filter(
    ({ FirstLetter, Name, Nickname, CityName, Pinyin }) =>
      FirstLetter?.toLowerCase() === wanted ||
      [Name, Nickname, CityName, Pinyin].some((text) => text?.toLowerCase().includes(wanted)),
  );
}
