import { Page } from '@playwright/test';
import { StandInServer } from '../server/stand-in-server';
import { goTo, openAs, tap } from './support/app';
import { pickDays } from './support/calendar';
import { dayFromNow } from './support/flight-choice';
import { openFlight, expectFlightList } from './support/flight-list';
import { searchFlights } from './support/flight-search';
import { searchGpFlights, gpRows } from './support/flight-gp';
import { fillHotelSearch, destination, stayDates } from './support/hotel-search';
import { filterHotels, tapHotel, hotelRows, sortHotelsBy } from './support/hotel-list';
import { pickEntry, interHotelRows, chooseInPanel } from './support/international-hotel-search';
import { searchJourney, pickDestination } from './support/international-search';
import { bookFare, chooseRoute, expectFareList } from './support/international-list';
import { searchTrains } from './support/train-search';
import { expectTrainList } from './support/train-list';
import { tapRoom, planRows } from './support/hotel-detail';
import { test } from './support/test';

const NOISE = /ApiHomeUrl-(Identity|Home-GetCalendar|Resource)|Translate|Banner|Upcoming|Notice|Bulletin|TmcApiHomeUrl-(Tmc|Agent|Trip)|Staff|Recommend|ApiConfig|Message|Trafficline|Account|^\//;

async function shownText(page: Page) {
  return page.evaluate(() => {
    const pages = [...document.querySelectorAll('.ion-page')].filter((e) => !e.classList.contains('ion-page-hidden') && !e.querySelector('.ion-page') && (e as HTMLElement).offsetParent !== null);
    return (pages.at(-1) as HTMLElement)?.innerText ?? '';
  });
}

async function compare(page: Page, server: StandInServer, name: string) {
  await page.waitForTimeout(2500);
  const before = await shownText(page);
  const mark = server.api.requests.length;
  await page.screenshot({ path: `/tmp/walk/${name}-1.png` });
  await page.reload();
  await page.waitForTimeout(6000);
  const after = await shownText(page);
  await page.screenshot({ path: `/tmp/walk/${name}-2.png` });
  const sent = server.api.requests.slice(mark).filter((r) => !NOISE.test(r.method));
  console.log(`\n=== ${name} ${page.url().replace(/.*#/, '')}`);
  const [a, b] = [before.split('\n'), after.split('\n')];
  console.log(before === after ? 'TEXT SAME' : `TEXT DIFFERS\n - ${a.filter((l) => !b.includes(l)).slice(0, 12).join(' | ')}\n + ${b.filter((l) => !a.includes(l)).slice(0, 12).join(' | ')}`);
  for (const r of sent) {
    const old = server.api.requests.slice(0, mark).filter((o) => o.method === r.method).at(-1);
    const same = old && JSON.stringify(old.data) === JSON.stringify(r.data);
    console.log(same ? `same ${r.method}` : `NEW  ${r.method}\n   was ${JSON.stringify(old?.data)?.slice(0, 500)}\n   now ${JSON.stringify(r.data)?.slice(0, 500)}`);
  }
}


const styles = (process.env['STYLES'] ?? 'df,cn,en').split(',');

for (const style of styles) {
  test(`journey form ${style}`, async ({ page, server }) => {
    await openAs(page, server, 'lin', { style });
    await searchJourney(page, { to: 'TYO', date: dayFromNow(9), backDate: dayFromNow(12) });
    await chooseRoute(page, 1);
    await bookFare(page, 0);
    await tap(page, /^\s*(确定|Confirm)\s*$/);
    await compare(page, server, `journey-form-${style}`);
  });
  test(`hotel form ${style}`, async ({ page, server }) => {
    await openAs(page, server, 'lin', { path: 'search-hotel', style });
    await fillHotelSearch(page, { city: '杭州', stay: [dayFromNow(10), dayFromNow(12)] });
    await page.getByRole('button', { name: /^(查\s*询|查询酒店|Search)$/ }).click();
    await hotelRows(page).first().waitFor();
    await tapHotel(page);
    await page.waitForTimeout(1000);
    await page.reload();
    await tapRoom(page, '高级大床房');
    await planRows(page).first().locator('app-policy-button').click();
    await compare(page, server, `hotel-form-${style}`);
  });
}
