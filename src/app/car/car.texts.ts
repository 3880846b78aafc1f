import { textTable } from '@app/core/language/text-table';

export const carTexts = textTable(
  {
    cannotOpen: '无法打开用车页面，请稍后重试',
    askToOpen: (host: string) => `即将打开外部网站 ${host}，是否继续？`,
  },
  {
    cannotOpen: 'The ride-hailing page could not be opened. Please try again later.',
    askToOpen: (host) => `This opens the outside site ${host}. Go on?`,
  },
);
