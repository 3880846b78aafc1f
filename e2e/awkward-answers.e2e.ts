import { StandInServer } from '../server/stand-in-server';
import { expectShown, goTo, openAs } from './support/app';
import { allFlightRows, expectFlightList, sortFlightsBy } from './support/flight-list';
import { searchFlights } from './support/flight-search';
import { openOrders, orderCards } from './support/orders';
import { expect, test } from './support/test';

type Fields = Record<string, unknown>;

function changeList(server: StandInServer, method: string, list: string, change: (items: Fields[]) => unknown[]) {
  server.api.intercept(method, async (proceed) => {
    const answer = await proceed();
    const data = answer.Data as Record<string, Fields[]>;
    return { ...answer, Data: { ...data, [list]: change(data[list]) } };
  });
}

test('nulls among the flights take no flight away, and a missing fare is no fare of 0', async ({ page, server }) => {
  changeList(server, 'TmcApiFlightUrl-Home-Index', 'FlightSegments', ([first, ...others]) => [
    null,
    { ...first, Cabins: null, LowestFare: null },
    ...others,
  ]);
  await openAs(page, server, 'lin', { path: 'search-flight' });
  await searchFlights(page);
  await expectFlightList(page);
  await sortFlightsBy(page, '价格');
  const rows = await allFlightRows(page);
  await expect(rows).toHaveCount(150);
  await expect(rows.last()).not.toContainText('￥');
  await expect(rows.first()).toContainText(/￥[1-9]/);
});

test('orders show although their inner lists are null', async ({ page, server }) => {
  const lists = { OrderItems: null, OrderInsurances: null, OrderPassengers: null, OrderTrainTickets: null };
  changeList(server, 'TmcApiOrderUrl-Order-List', 'Orders', ([first, second]) => [
    { ...first, ...lists },
    null,
    { ...second, OrderFlightTickets: [null, ...(second['OrderFlightTickets'] as Fields[])] },
  ]);
  await openOrders(page, server, 'lin');
  await expect(orderCards(page)).toHaveCount(2);
});

test('a count that comes as the text "0" shows no badge', async ({ page, server }) => {
  for (const [path, method, landmark] of [
    ['tabs/tmc-home', 'TmcApiHomeUrl-Home-GetAccountWaitingTasks', '机票'],
    ['tabs/my', 'ApiAccountUrl-Message-GetCount', '林知远'],
  ]) {
    let count = '3';
    server.api.intercept(method, () => ({ Status: true, Data: { Count: count, DataCount: count } }));
    const badges = page.locator('ion-badge').filter({ visible: true });
    await openAs(page, server, 'lin');
    await goTo(page, path);
    await expectShown(page, landmark);
    await expect(badges).toHaveText(['3']);

    count = '0';
    const answer = page.waitForResponse((response) => !!response.request().postData()?.includes(method));
    await page.reload();
    await answer;
    await expectShown(page, landmark);
    await expect(badges).toHaveCount(0);
  }
});
