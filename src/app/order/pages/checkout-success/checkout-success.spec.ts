import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Router, convertToParamMap } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { HotelService } from '@app/hotel/hotel.service';
import { TmcService } from '@app/tmc/tmc.service';
import { FakeMethod, fakeApi, networkFailure } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { runInZone, render, settle } from '@testing/render';
import { CheckoutSuccessPage } from './checkout-success.page';

const DETAIL = 'TmcApiOrderUrl-Order-Detail';
const HOTELS = 'TmcApiHotelUrl-Home-RecommendHotel';
const hotel = { Id: '310', HotelName: '海景酒店', Price: 480 };

async function open(address: string, detail: FakeMethod = networkFailure) {
  const params = convertToParamMap(Object.fromEntries(new URLSearchParams(address)));
  const query = new BehaviorSubject(params);
  TestBed.overrideProvider(ActivatedRoute, {
    useValue: { snapshot: { queryParamMap: params }, queryParamMap: query },
  });
  logInAs();
  const api = fakeApi({
    [DETAIL]: detail,
    [HOTELS]: () => ({ HotelDayPrices: [hotel] }),
  });
  vi.spyOn(TestBed.inject(TmcService), 'checkHasHotelBookRight').mockResolvedValue(true);
  const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
  const { element, component } = render(CheckoutSuccessPage);
  const comeBack = () => runInZone(() => (query.next(params), component.ionViewWillEnter()));
  comeBack();
  await settle();
  return { api, component, element, navigate, comeBack };
}

describe('the checkout page', () => {
  it.each([
    ['正在预订', 'isCheckPay=false&payResult=true'],
    ['正在预订', 'isCheckPay=true&payResult=true'],
    ['尚未支付', 'isCheckPay=true&payResult=false'],
    ['尚未支付', 'isCheckPay=true&payResult=false&orderId=7'],
    ['审批完成后到订单列表进行支付', 'isCheckPay=true&payResult=false&isApproval=true'],
    ['需要审批，稍后', 'isCheckPay=true&payResult=true&isApproval=true'],
    ['请勿重复支付', 'isCheckPay=true&payResult=false&isConfirming=true'],
    ['订单已取消', 'isCheckPay=true&payResult=false&isCancelled=true&isApproval=true'],
  ])('shows "%s" for %s', async (tip, query) => {
    const { element } = await open(query);
    expect(element.textContent).toContain(tip);
  });

  it.each([
    ['a payment that has arrived meanwhile', { PayAmount: 100 }, '正在预订'],
    ['a cancellation that has happened meanwhile', { Status: 1 }, '订单已取消'],
  ])('shows %s, even after the user navigates back to it', async (_, state, tip) => {
    const { element, comeBack } = await open('orderId=7&isCheckPay=true&payResult=false', () => ({
      Order: { Id: '7', TotalAmount: 100, ...state },
    }));
    await vi.waitFor(() => expect(element.textContent).toContain(tip));
    comeBack();
    await settle();
    expect(element.textContent).toContain(tip);
  });

  it('can only be left to the order list of its product', async () => {
    const { component, element, navigate } = await open('tabId=3&orderId=7');
    expect(component.canDeactivate()).toBe(false);
    element.querySelector<HTMLElement>('ion-title')?.click();
    expect(navigate.mock.calls).toEqual([[['order-list'], { queryParams: { tabId: '3' }, replaceUrl: true }]]);
    expect(component.canDeactivate()).toBe(true);
  });

  it.each([
    ['海景酒店', [['/hotel-detail'], { hotelId: '310' }]],
    ['查看更多', [['hotel-list'], undefined]],
  ])('opens hotels for the city and day of arrival on a tap on "%s"', async (label, [path, queryParams]) => {
    const { api, element, navigate } = await open('cityCode=3101&cityName=上海&date=2099-05-31');
    const service = TestBed.inject(HotelService);
    service.changeSearch({ searchText: { Text: '长安街' } });
    const findButton = () => [...element.querySelectorAll('button')].find(({ innerText }) => innerText.includes(label));
    (await vi.waitUntil(findButton)).click();

    expect(api.sent(HOTELS)).toMatchObject([{ CityCode: '3101', SearchDate: '2099-05-31' }]);
    expect(service.getSearchHotelModel()).toMatchObject({
      ...{ destinationCity: { Code: '3101', Name: '上海' }, searchText: null },
      ...{ checkInDate: '2099-05-31', checkOutDate: '2099-06-01' },
    });
    expect(navigate.mock.calls).toEqual([[path, { queryParams, replaceUrl: true }]]);
  });
});
