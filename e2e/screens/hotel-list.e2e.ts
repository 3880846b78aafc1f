import { Page } from '@playwright/test';
import { openHotelList, queryTab, tapInPanel } from '../support/hotel-list';
import { checkScreens } from '../support/screens';
import { test } from '../support/test';

const panel = (tab: string, choice: string) => async (page: Page) => {
  await queryTab(page, tab).click();
  await tapInPanel(page, choice);
};

test(
  'the hotel list is accessible',
  checkScreens({
    list: (page, server) => openHotelList(page, server),
    'stars and price': panel('星级/价格', '四星'),
    places: panel('位置区域', '钟楼站'),
    brands: panel('筛选', '云栖'),
  }),
);
