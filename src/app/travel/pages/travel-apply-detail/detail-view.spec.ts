import { detailView, searchQuery } from './detail-view';

describe("an application's details", () => {
  it('contain only the remark of the approver who refused', () => {
    const Histories = [
      { Status: 3, StatusName: '通过', Remark: '同意' },
      { Status: 4, StatusName: '拒绝', Remark: '超预算' },
    ];
    expect(detailView({ StatusType: 2, Histories })).toMatchObject({
      steps: [
        { verdict: '(通过)', colour: 'is-done' },
        { verdict: '(拒绝)', colour: 'is-refused' },
      ],
      remark: '超预算',
    });
  });

  it.each([
    [1, { isPassed: true, isRefused: false, isExpired: true }],
    [2, { isPassed: false, isRefused: true, isExpired: true }],
    [3, { isPassed: false, isRefused: false, isExpired: true }],
    [5, { isPassed: false, isRefused: false, isExpired: false }],
  ])('for an overdue one with the status %i are %j', (StatusType, expected) => {
    const trip = { FromCityName: '北京', ToCityName: '上海,广州', StartDate: '2030-05-01', EndDate: '2030-05-03' };
    const TravelTool = 'Flight,InternationalHotel';
    const view = detailView({ StatusType, TravelForm: { IsOverdue: true, Trips: [{ ...trip, TravelTool }] } });
    const products = [{ kind: 'flight' }, { kind: 'international-hotel' }];
    const trips = [{ way: '北京~上海·广州', dates: '2030.05.01~2030.05.03', products }];
    expect(view).toMatchObject({ ...expected, trips });
  });

  it('start a search for the first destination, or none without a destination', () => {
    const trip = { StartDate: '2030-05-01T00:00:00', EndDate: '', FromCityCode: '1' };
    expect(searchQuery({ ...trip, ToCityCode: '2,3' })).toEqual({
      FromCityCode: '1',
      ToCityCode: '2',
      StartDate: '2030.05.01',
    });
    expect(searchQuery(trip)).toBeUndefined();
  });
});
