import { textTable } from '@app/core/language/text-table';

export const tabsTexts = textTable(
  { HomePage: '首页', WaiToTra: '待出行', My: '我的' },
  { HomePage: 'Home', WaiToTra: 'Trips', My: 'My' },
);
