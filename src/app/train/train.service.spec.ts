import { TestBed } from '@angular/core/testing';
import { TripType } from '@app/shared/calendar/calendar.models';
import { TrainService } from './train.service';

const { departureTrip, returnTrip } = TripType;

describe('TrainService.removeBookInfo', () => {
  it.each([
    ['only the return train', 1, [departureTrip, undefined], returnTrip],
    ['the return train together with the outbound one', 0, [undefined, undefined], departureTrip],
  ])('clears %s and unlocks the search', (_, index, legs, tripType) => {
    const service = TestBed.inject(TrainService);
    service.setSearchTrainModelSource({ isRoundTrip: true, isLocked: true, tripType: returnTrip });
    for (const leg of [departureTrip, returnTrip]) service.addBookInfo({ bookInfo: { tripType: leg } });

    service.removeBookInfo(service.getBookInfos()[index], false);

    expect(service.getBookInfos().map(({ bookInfo }) => bookInfo?.tripType)).toEqual(legs);
    expect(service.getSearchTrainModel()).toMatchObject({ isLocked: false, tripType });
  });
});
