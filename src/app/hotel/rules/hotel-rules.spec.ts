import { PlanColors, RoomPlanEntity, RoomPlanVariables, SearchHotelModel } from '../hotel.models';
import { groupedInfoRows } from './hotel-info';
import { getRoomImages } from './hotel-pictures';
import { hotelListData } from './list-request';
import { canBook, planColors } from './plan-policy';
import { getAvgPrice, isSameRoomPlan } from './room-plans';
import { getRoomLowestAvgPrice, roomPhrases } from './rooms';
import { getStars } from './stars';

const plan = (variables: Partial<RoomPlanVariables>, fields: RoomPlanEntity = {}): RoomPlanEntity => ({
  Variables: JSON.stringify(variables),
  ...fields,
});

describe('hotel rules', () => {
  it.each([
    [plan({ AvgPrice: '380.5' }), 380.5],
    [plan({ AvgPrice: 0 }, { RoomPlanPrices: [{ Price: 100.1 }, { Price: '200.2' }] }), 150.15],
    [{ Variables: '{broken' }, 0],
  ])('uses the given average price, or calculates it from the nights: %j', (given, price) => {
    expect(getAvgPrice(given)).toBe(price);
  });

  it.each([
    [plan({ RoomPlanUniqueId: 'a' }, { Id: '0' }), plan({ RoomPlanUniqueId: 'a' }, { Id: '0' }), true],
    [plan({ RoomPlanUniqueId: 'a' }, { Id: '0' }), plan({ RoomPlanUniqueId: 'b' }, { Id: '0' }), false],
    [{ Id: '0' }, { Id: '0' }, false],
    [{ Id: '7' }, { Id: '7' }, true],
  ])('compares plans by their key, but not by the Id "0": %j %j', (a, b, isSame) => {
    expect(isSameRoomPlan(a, b)).toBe(isSame);
  });

  it('colours plans by their verdict, and full or forbidden plans even without one', () => {
    const RoomPlans = ['ok', 'over', 'refused', 'FullHouse', 'NoPermission'].map((key) =>
      plan({ RoomPlanUniqueId: key, FullHouseOrCanBook: key }),
    );
    const hotel = { Rooms: [{ RoomPlans }] };
    const HotelPolicies = [
      { UniqueIdId: 'ok', IsAllowBook: true, Rules: [] },
      { UniqueIdId: 'over', IsAllowBook: true, Rules: ['贵'] },
      { UniqueIdId: 'refused', IsAllowBook: false },
    ];
    expect(planColors(hotel, { HotelPolicies })).toEqual({
      ok: 'success',
      over: 'warning',
      refused: 'danger_disabled',
    });
    expect(planColors(hotel)).toMatchObject({
      refused: 'success',
      FullHouse: 'danger_full',
      NoPermission: 'danger_nopermission',
    });
  });

  it.each<[PlanColors, boolean, number]>([
    [{}, false, 200],
    [{ full: 'danger_full', forbidden: 'danger_disabled', dear: 'warning' }, false, 300],
    [{ full: 'danger_full', forbidden: 'danger_disabled', dear: 'warning' }, true, 200],
    [{ full: 'danger_full', forbidden: 'danger_disabled', dear: 'danger_disabled' }, false, 100],
  ])('with the colours %j (agent: %s), finds the lowest price %d', (colors, isAgent, price) => {
    const RoomPlans = [
      plan({ RoomPlanUniqueId: 'full', AvgPrice: 100, FullHouseOrCanBook: 'FullHouse' }),
      plan({ RoomPlanUniqueId: 'forbidden', AvgPrice: 200 }),
      plan({ RoomPlanUniqueId: 'dear', AvgPrice: 300 }),
    ];
    expect(getRoomLowestAvgPrice({ RoomPlans }, (one) => canBook(one, colors, isAgent))).toBe(price);
  });

  it('shows only the pictures of the room itself', () => {
    const HotelImages = [
      { Room: { Id: '1' }, ImageUrl: 'bed' },
      { Room: { Id: '2' }, ImageUrl: 'suite' },
      { Room: { Id: 1 as never }, FullFileName: 'bath' },
      { ImageUrl: 'lobby' },
    ];
    expect(getRoomImages({ HotelImages }, { Id: '1' })).toEqual(['bed', 'bath']);
  });

  it.each([
    ['28', '28m²'],
    ['28m²', '28m²'],
    ['28-30平米', '28-30平米'],
    ['', ''],
  ])('shows the area "%s" as "%s"', (Description, area) => {
    expect(roomPhrases({ RoomDetails: [{ Tag: 'Area', Description }] }).area).toBe(area);
  });

  it.each([
    ['3.5', [1, 1, 1, 0.5]],
    [6, [1, 1, 1, 1, 1]],
    [undefined, []],
  ])('shows %s stars as %j', (category, stars) => expect(getStars(category)).toEqual(stars));

  it('groups the hotel details by tag, without duplicates', () => {
    const rows = groupedInfoRows([
      { Tag: 'Service', Description: 'WiFi' },
      { Tag: 'Empty' },
      { Tag: 'Traffic', Description: '<b>地铁</b>' },
      { Tag: 'Service', Description: 'wifi' },
      { Tag: 'Service', Description: '洗衣' },
    ]);
    expect(rows.map(({ parts, isLong }) => [parts.map(({ text }) => text), isLong])).toEqual([
      [['WiFi', '洗衣'], false],
      [['地铁'], true],
    ]);
  });

  it.each<[object, Partial<SearchHotelModel>, object]>([
    [{ Stars: ['4'], Categories: ['3'], ranks: [] }, {}, { Categories: ['4'], Stars: null, ranks: null }],
    [{ HotelId: '1' }, { searchText: { Text: '西湖' } }, { SearchKey: '西湖', HotelId: undefined }],
    [{}, { searchText: { Lat: 1, Lng: 1 }, myPosition: { Lat: 2, Lng: 2, Text: '这里' } }, { Lat: 2 }],
    [{}, { searchText: { Lat: 1, Lng: 1 }, myPosition: { Lat: 2, Lng: 2, Text: '' } }, { Lat: 1 }],
    [{}, { searchText: { Lat: 1, Lng: 1 }, myPosition: { Lat: '0', Lng: '0', Text: '这里' } }, { Lat: 1 }],
  ])('for the query %j and the search %j requests %j', (query, search, data) => {
    expect(hotelListData(query, { checkInDate: '', checkOutDate: '', ...search }, '')).toMatchObject(data);
  });
});
